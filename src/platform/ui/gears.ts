/*
 * Three optional parts of a child's definition, `pages`, `looks` and `opens`, are each a record
 * keyed by controller name. The first two register callbacks that read the controller's selection
 * when they run; the last hands controller and index straight to the child. A name the parent
 * doesn't know is logged and its entry skipped, so the other entries still take effect.
 */
import type { ChildDef } from './definitions';
import type { PageController } from './PageController';
import type { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/** Ties a child to the pages of its parent's controllers. */
export function addGears(parent: UIComponent, child: UIObject, def: ChildDef): void {
  for (const [name, pages] of Object.entries(def.pages ?? {})) {
    const controller = find(parent, name, child);
    if (controller === null) continue;
    // Numbers become strings so that one list can hold indexes and names: `[0, 'open']` matches
    // index 0 or the page "open".
    const shown = (Array.isArray(pages) ? pages : [pages]).map(String);
    controller.addGear(() => {
      child.setOnPage(
        name,
        shown.includes(String(controller.selectedIndex)) || shown.includes(controller.selectedPage),
      );
    });
  }
  for (const [name, looks] of Object.entries(def.looks ?? {})) {
    const controller = find(parent, name, child);
    if (controller !== null) addLooks(controller, child, looks);
  }
  for (const [name, page] of Object.entries(def.opens ?? {})) {
    const controller = find(parent, name, child);
    // A page name that the controller lacks gives -1.
    const index = typeof page === 'number' ? page : (controller?.pages.indexOf(page) ?? -1);
    if (controller !== null) (child as PageOpener).setPage?.(controller, index);
  }
}

/** What a button offers; the buttons themselves stand above the packages that build them. */
type PageOpener = UIObject & { setPage?(controller: PageController, index: number): void };

/**
 * Gives a child other settings on some pages. What code sets while a page shows belongs to that page:
 * it is kept when the page changes and comes back with it.
 */
function addLooks(
  controller: PageController,
  child: UIObject,
  looks: Record<string, Partial<ChildDef>>,
): void {
  const keys = new Set(Object.values(looks).flatMap((look) => Object.keys(look)));
  const base = read(child, keys);
  // Each page gets a full set of keys, so leaving a page undoes its look. With alpha 1 on the
  // child and `{ b: { alpha: 0.5 } }`, page a holds 1 and page b 0.5. A look under the page's name
  // wins over one under its index.
  const pages = controller.pages.map((page, index) => ({
    ...base,
    ...(looks[page] ?? looks[String(index)]),
  }));
  let current = -1;
  controller.addGear(() => {
    // Saving must come before `current` moves on, or the old page's values would land in the new
    // page's entry. The first run has no page to save.
    if (current >= 0) pages[current] = read(child, keys);
    current = controller.selectedIndex;
    write(child, pages[current] ?? base);
  });
}

type Settings = Record<string, unknown>;

function read(child: UIObject, keys: Iterable<string>): Settings {
  const values = child as unknown as Settings;
  const settings: Settings = {};
  for (const key of keys) {
    if (key === 'at') settings.at = [child.x, child.y];
    else if (key === 'size') settings.size = [child.width, child.height];
    else if (key === 'scale') settings.scale = [child.scaleX, child.scaleY];
    else settings[key] = values[key];
  }
  return settings;
}

function write(child: UIObject, settings: Settings): void {
  const values = child as unknown as Settings;
  for (const [key, value] of Object.entries(settings)) {
    const pair = value as [number, number];
    if (key === 'at') child.setPosition(...pair);
    else if (key === 'size') child.setSize(...pair);
    else if (key === 'scale')
      child.setScale(...(typeof value === 'number' ? ([value, value] as const) : pair));
    else values[key] = value;
  }
}

function find(parent: UIComponent, name: string, child: UIObject): PageController | null {
  const controller = parent.getController(name);
  if (controller === null)
    console.error(`[${parent.resourceName}] ${child.name} names a missing controller: ${name}`);
  return controller;
}
