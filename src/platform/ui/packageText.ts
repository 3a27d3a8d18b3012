import type { ChildDef, ComponentDef, PackageDef } from './definitions';

/** "CommonButton/ButtonBigGreen 购买": what it is, then its text. */
export function readChild(given: string | Partial<ChildDef>): ChildDef {
  if (typeof given !== 'string') return { is: 'component', ...given };
  const end = given.indexOf(' ');
  return end < 0 ? { is: given } : { is: given.slice(0, end), text: given.slice(end + 1) };
}

/** Reads a package's file. A component that is "like" another has all that it doesn't say otherwise, child by child. */
export function readPackage(text: string): PackageDef {
  const def = JSON.parse(text) as PackageDef;
  const { components = {} } = def;
  for (const name of Object.keys(components)) components[name] = complete(components, name);
  return def;
}

function complete(components: Record<string, ComponentDef>, name: string): ComponentDef {
  const { like, ...own } = components[name]!;
  if (like === undefined) return own;
  if (components[like] === undefined) throw new Error(`${name} is like a missing component: ${like}`);
  const model = complete(components, like);
  const children = { ...model.children };
  for (const [child, given] of Object.entries(own.children ?? {})) {
    const known = children[child];
    children[child] =
      known === undefined || typeof given === 'string' ? given : { ...readChild(known), ...given };
  }
  return { ...model, ...own, children };
}
