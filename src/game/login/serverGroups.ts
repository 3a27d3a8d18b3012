const groupSize = 10;

/** Servers are shown in tens, the newest group first; group 0 holds those where the account has a role. */
export const groupCount = (servers: number): number => 1 + Math.ceil(servers / groupSize);

/** How many servers are older than those of a group from 1 on. */
const olderThan = (servers: number, group: number) => (groupCount(servers) - group - 1) * groupSize;

/** The entries of a group, newest first; `servers` are sorted from the oldest on. */
export function groupOf<T>(servers: readonly T[], group: number): T[] {
  const start = olderThan(servers.length, group);
  return servers.slice(start, start + groupSize).reverse();
}

/** The numbers that a group's label names, counted from the oldest server. */
export function groupRange(servers: number, group: number): string {
  const start = olderThan(servers, group);
  return `${start + 1}-${start + groupSize}`;
}
