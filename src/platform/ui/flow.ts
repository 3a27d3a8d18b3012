/** What the layout needs to know of a child. */
export interface FlowItem {
  width: number;
  height: number;
  /** Takes a row of its own, as wide as the area. */
  wide: boolean;
  /** Takes its share of the height that is left. */
  tall: boolean;
}

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Row {
  items: FlowItem[];
  height: number;
  tall: boolean;
}

/**
 * Lays children out like words on a page: as many to a row as fit, each row centred, wide ones alone.
 * Rows with tall children share the height that the others leave. Answers a place for each item.
 */
export function flowPage(items: readonly FlowItem[], area: Area, gap: number): Area[] {
  const rows = breakRows(items, area.width, gap);
  const fixed = rows.reduce((sum, row) => sum + (row.tall ? 0 : row.height), 0) + gap * (rows.length - 1);
  const tallRows = rows.filter((row) => row.tall).length;
  const share = tallRows === 0 ? 0 : Math.max(0, (area.height - fixed) / tallRows);
  const places: Area[] = [];
  let y = area.y;
  for (const row of rows) {
    const height = row.tall ? Math.max(share, row.height) : row.height;
    const used = row.items.reduce((sum, item) => sum + (item.wide ? area.width : item.width), 0);
    let x = area.x + Math.max(0, (area.width - used - gap * (row.items.length - 1)) / 2);
    for (const item of row.items) {
      const width = item.wide ? area.width : item.width;
      const itemHeight = item.tall ? height : item.height;
      places.push({ x: Math.round(x), y: Math.round(y + (height - itemHeight) / 2), width, height: itemHeight });
      x += width + gap;
    }
    y += height + gap;
  }
  return places;
}

/** The height that the items need at the given width. */
export function pageHeight(items: readonly FlowItem[], width: number, gap: number): number {
  const rows = breakRows(items, width, gap);
  return rows.reduce((sum, row) => sum + row.height, 0) + gap * Math.max(0, rows.length - 1);
}

/** One row from the left (or one column from the top), each item centred across it. */
export function flowLine(items: readonly FlowItem[], area: Area, gap: number, down: boolean): Area[] {
  let at = down ? area.y : area.x;
  return items.map((item) => {
    const width = down && item.wide ? area.width : item.width;
    const place = down
      ? { x: area.x + (area.width - width) / 2, y: at, width, height: item.height }
      : { x: at, y: area.y + (area.height - item.height) / 2, width, height: item.height };
    at += (down ? item.height : width) + gap;
    return place;
  });
}

function breakRows(items: readonly FlowItem[], width: number, gap: number): Row[] {
  const rows: Row[] = [];
  let used = 0;
  let open: Row | undefined;
  for (const item of items) {
    if (open === undefined || item.wide || used + gap + item.width > width) {
      open = { items: [], height: 0, tall: false };
      rows.push(open);
      used = -gap;
    }
    open.items.push(item);
    open.height = Math.max(open.height, item.height);
    open.tall ||= item.tall;
    used += gap + item.width;
    if (item.wide) open = undefined;
  }
  return rows;
}
