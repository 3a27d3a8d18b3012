/** What the client says of each answer. */
export enum GiftCodeAnswer {
  Done = 0,
  Unknown = 1,
  UsedAlready = 2,
}

const codes: readonly string[] = ['WELCOME', 'VIP666'];
const used = new Set<string>();

export function exchangeCode(role: string, code: string): GiftCodeAnswer {
  if (!codes.includes(code)) return GiftCodeAnswer.Unknown;
  const use = `${role}/${code}`;
  if (used.has(use)) return GiftCodeAnswer.UsedAlready;
  used.add(use);
  return GiftCodeAnswer.Done;
}
