/** A class as a registry sees it: something with instances and a name. */
export type Class<T = object> = abstract new (...args: never[]) => T;

const byName = new Map<string, Class>();
const names = new Map<Class, string>();

/** Registers a class under a name that survives the renaming of classes in a build. */
export function registerClass(name: string, type: Class): void {
  byName.set(name, type);
  names.set(type, name);
}

export function classByName(name: string): Class | undefined {
  return byName.get(name);
}

/** The registered name, else the class's own. */
export function classNameOf(type: Class): string {
  return names.get(type) ?? type.name;
}
