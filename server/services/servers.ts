/*
 * Builds a fixed list of six server entries around the given ports and the current time.
 */
import { type ServerEntry, ServerFlag } from '#launch/QueryData';

const day = 86400;

/** The servers that players see; those beyond the running ones show every other state. */
export function sampleServers(gamePorts: readonly number[], recordPort: number, now: number): ServerEntry[] {
  // An id beyond the given ports falls back to the first: with two ports, id 3 reads gamePorts[2],
  // finds nothing and takes gamePorts[0]. So at least one port is needed.
  const entry = (id: number, name: string, flag: ServerFlag, open_time = now - 2 * day): ServerEntry => ({
    id,
    name,
    ip: '127.0.0.1',
    port: gamePorts[id - 1] ?? gamePorts[0]!,
    flag,
    open_time,
    ahead_time: 0,
    fport: recordPort,
    fsid: id,
  });
  return [
    entry(1, '1服 晨曦草原', ServerFlag.New),
    entry(2, '2服 风语峡谷', ServerFlag.Busy),
    entry(3, '3服 星落湖畔', ServerFlag.Closed),
    entry(4, '4服 幽影森林', ServerFlag.Testing),
    entry(5, '5服 熔岩要塞', ServerFlag.Maintenance),
    entry(6, '6服 云端圣殿', ServerFlag.New, now + 30 * day),
  ];
}
