/** The texts of the fights that the game servers have worked out, by store path, oldest first. */
const records = new Map<string, string>();
/** Older ones are forgotten. */
const mostRecords = 1000;

/** Keeps a fight's text under the name that its report message gives. */
export function saveRecord(serverId: number, isPvP: boolean, mode: number, file: string, text: string): void {
  records.set(`_s${serverId}/fightdata/common_${isPvP ? 'pvp' : 'pve'}/${mode}/${file}`, text);
  for (const oldest of records.keys()) {
    if (records.size <= mostRecords) break;
    records.delete(oldest);
  }
}

/** The merged channel id in front of the server does not matter here. */
export const recordAt = (path: string): string | undefined => records.get(path.slice(path.indexOf('_s')));
