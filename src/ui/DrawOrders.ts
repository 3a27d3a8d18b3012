import type { ViewLayer } from './ViewLayer';

/** Draw orders from one layer's first to the next layer's. */
const layerSpan = 10000;
const step = 100;

/** Somebody who holds a draw order and is told when the layer is numbered anew. */
export interface Ordered {
  sortingOrder: number;
}

/** Hands out draw orders: a new window stands above all others of its layer. */
export class DrawOrders {
  private readonly layers = new Map<ViewLayer, number[]>();

  /** `open` are the objects on show, whose orders move when a layer has used up its span. */
  constructor(private readonly open: () => Iterable<Ordered>) {}

  add(layer: ViewLayer): number {
    const orders = this.layers.get(layer) ?? [];
    this.layers.set(layer, orders);
    const base = layer * layerSpan;
    let order = orders.length === 0 ? base : orders.at(-1)! + step;
    if (order >= base + layerSpan) order = this.renumber(orders, base);
    orders.push(order);
    return order;
  }

  remove(order: number): void {
    for (const orders of this.layers.values()) {
      const index = orders.indexOf(order);
      if (index >= 0) orders.splice(index, 1);
    }
  }

  /** Closes the gaps that closed windows left; answers the next free order. */
  private renumber(orders: number[], base: number): number {
    const moved = new Map(orders.map((order, index) => [order, base + index * step]));
    orders.splice(0, orders.length, ...moved.values());
    for (const ordered of this.open()) {
      // The shared mask stands one below its window and moves with it.
      const own = moved.get(ordered.sortingOrder);
      const below = moved.get(ordered.sortingOrder + 1);
      if (own !== undefined) ordered.sortingOrder = own;
      else if (below !== undefined) ordered.sortingOrder = below - 1;
    }
    return base + orders.length * step;
  }
}
