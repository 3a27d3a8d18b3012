import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIObject } from '#platform/ui/UIObject';

/** Names of children, bound to the children themselves by `RegNodeIofo`. */
export type NodeMap = object;

/** Declares a child of a node map: `viewNode = { BtnBuy: child<UIButton>() }`. */
export function child<T extends UIObject>(): T {
  return null as unknown as T;
}

/** Declares numbered children ("Item0", "Item1", ...) under one name. */
export function childList<T extends UIObject>(count: number): T[] {
  return Array.from({ length: count }, () => null as unknown as T);
}

/**
 * Binds a node map to a component. A child is looked up when it is first read; one that is missing
 * is reported at each read, so that a window whose package lags behind says which part it lacks.
 */
export function RegNodeIofo<T extends NodeMap>(map: T, component: UIComponent): T {
  const record = map as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    const value = record[name];
    if (Array.isArray(value)) bindList(value, name, component);
    else if (value === null || value === undefined) bindLazily(record, name, component);
  }
  return map;
}

function bindList(slots: unknown[], name: string, component: UIComponent): void {
  for (let index = 0; index < slots.length; index++) {
    slots[index] = component.getChild(`${name}${index}`);
    if (slots[index] === null) reportMissing(component, `${name}${index}`);
  }
}

function bindLazily(record: Record<string, unknown>, name: string, component: UIComponent): void {
  const settle = (value: unknown) =>
    Object.defineProperty(record, name, { value, writable: true, enumerable: true, configurable: true });
  Object.defineProperty(record, name, {
    enumerable: true,
    configurable: true,
    get() {
      const found = component.getChild(name);
      if (found === null) reportMissing(component, name);
      else settle(found);
      return found;
    },
    set: settle,
  });
}

function reportMissing(component: UIComponent, name: string): void {
  console.error(`节点缺失请重新导出UI =====${component.resourceName}`, name);
}

/** Forgets the bound children, so that the map can be bound to another component. */
export function resetNodes(map: NodeMap): void {
  const record = map as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    const own = Object.getOwnPropertyDescriptor(record, name);
    if (Array.isArray(own?.value)) own.value.fill(null);
    else
      Object.defineProperty(record, name, {
        value: null,
        writable: true,
        enumerable: true,
        configurable: true,
      });
  }
}

/** The children that a map has found so far. */
export function boundNodes(map: NodeMap): UIObject[] {
  const values = Object.values(Object.getOwnPropertyDescriptors(map)).flatMap((own) => own.value ?? []);
  return values as UIObject[];
}
