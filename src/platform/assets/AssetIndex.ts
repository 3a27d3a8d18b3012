/** What the resource bundle holds besides the files that are read by their full name. */
export interface AssetIndex {
  /** By path without the ending: the ending, and a picture's size. */
  files: Record<string, [ending: string, width?: number, height?: number]>;
  /**
   * What stands in for a file that the bundle lacks: by its path, or by the beginning of a path ("actors/npc/"),
   * from whose list each name always gets the same one. In such a list a plain name ("slime") replaces only the name
   * in the path, so that the parts of a thing ("2007/2007_1", "2007/2007_3") stay together. In place of a list a
   * folder takes another folder, whose files serve the same names.
   */
  standIns: Record<string, string | string[]>;
}

/** The name of the last part of a path. */
export const fileName = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** The path whose file serves the given one: its own, a stand-in's, or none. */
export function findAsset(index: AssetIndex, path: string): string | undefined {
  const { files, standIns } = index;
  if (files[path] !== undefined) return path;
  for (let start = path; start !== ''; start = start.slice(0, start.lastIndexOf('/', start.length - 2) + 1)) {
    const standIn = standIns[start];
    if (typeof standIn === 'string') {
      return start.endsWith('/') ? findAsset(index, standIn + path.slice(start.length)) : standIn;
    }
    if (standIn === undefined) continue;
    const rest = path.slice(start.length);
    const name = /^[^-_/]*/.exec(rest)![0];
    const chosen = standIn[hash(name) % standIn.length]!;
    const found = chosen.includes('/') ? chosen : start + rest.replaceAll(name, chosen);
    return files[found] === undefined ? undefined : found;
  }
  return undefined;
}

/** A number that spreads names evenly and never changes. */
export function hash(name: string): number {
  let value = 7;
  for (const char of name) value = (value * 31 + char.charCodeAt(0)) % 1_000_003;
  return value;
}
