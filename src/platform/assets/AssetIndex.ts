/** What the resource bundle holds besides the files that are read by their full name. */
export interface AssetIndex {
  /** By path without the ending: the ending, and a picture's size. */
  files: Record<string, [ending: string, width?: number, height?: number]>;
  /**
   * What stands in for a file that the bundle lacks: by its path, or by a folder ("actors/npc/"),
   * from whose list each name always gets the same one.
   */
  standIns: Record<string, string | string[]>;
}

/** The name of the last part of a path. */
export const fileName = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** The path whose file serves the given one: its own, a stand-in's, or none. */
export function findAsset(index: AssetIndex, path: string): string | undefined {
  if (index.files[path] !== undefined) return path;
  for (let key = path; key !== ''; key = key.slice(0, key.lastIndexOf('/', key.length - 2) + 1)) {
    const standIn = index.standIns[key];
    if (standIn === undefined) continue;
    return typeof standIn === 'string' ? standIn : standIn[hash(fileName(path)) % standIn.length];
  }
  return undefined;
}

/** A number that spreads names evenly and never changes. */
export function hash(name: string): number {
  let value = 7;
  for (const char of name) value = (value * 31 + char.charCodeAt(0)) % 1_000_003;
  return value;
}
