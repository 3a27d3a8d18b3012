import type Long from 'long';
import { bit } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import type { HubActivity } from '../hub/joinHub';
import type { REQ_TYPE } from './REQ_TYPE';

export interface RedPacket {
  /** Its bit in the word of claimed packets. */
  seq: number;
  /** What the role's value must reach. */
  need: number;
  /** What it is said to be worth. */
  show: number;
}

/** What sets one kind of red packets apart from the other. */
export interface RedPacketKind {
  /** Claims a packet. */
  operation: REQ_TYPE;
  rows(): readonly RedPacket[];
  fetchFlag(): Long;
  /** What opens the packets. */
  value(): number;
  valueText: string;
  needText: string;
}

const sumOf = (packets: readonly RedPacket[]) => packets.reduce((sum, { show }) => sum + show, 0);

/** Red packets that open one after the other as a value grows; each is claimed once. */
export class RedPackets implements HubActivity {
  readonly type = ACTIVITY_TYPE.RandHongBao;

  constructor(
    readonly record: { readonly loginDay: number },
    readonly kind: RedPacketKind,
  ) {}

  /** What is still to be had comes first. */
  GetItemList(): RedPacket[] {
    return doneLast(this.kind.rows(), ({ seq }) => this.IsFetched(seq));
  }

  IsFetched(seq: number): boolean {
    return bit.hasflag(this.kind.fetchFlag(), seq);
  }

  IsClaimable({ seq, need }: RedPacket): boolean {
    return need <= this.kind.value() && !this.IsFetched(seq);
  }

  get TotalNum(): number {
    return sumOf(this.kind.rows());
  }

  get FetchNum(): number {
    return sumOf(this.kind.rows().filter(({ seq }) => this.IsFetched(seq)));
  }

  /** The page stays until every packet is claimed. */
  readonly isOpen = () => this.kind.rows().some(({ seq }) => !this.IsFetched(seq));

  /** The first login has day 1: without one the server has not told yet what is claimed. */
  readonly red = () =>
    Number(this.record.loginDay > 0 && this.kind.rows().some((packet) => this.IsClaimable(packet)));
}
