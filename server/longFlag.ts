import Long from 'long';

/** A word of 64 bits with these set. */
export function longFlag(positions: Iterable<number>): Long {
  let flag = Long.UZERO;
  for (const position of positions) flag = flag.or(Long.UONE.shiftLeft(position));
  return flag;
}
