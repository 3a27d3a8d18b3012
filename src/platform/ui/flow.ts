/** What the layout needs to know of a child. */
export interface FlowItem {
  width: number;
  height: number;
  /** Takes the width that is there: a row of its own on a page, what the others leave in a line. */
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
 * Rows with tall children share the height that the others leave; without them a centred page stands in the
 * middle of its area. Answers a place for each item.
 */
export function flowPage(items: readonly FlowItem[], area: Area, gap: number, isCentered = false): Area[] {
  const rows = breakRows(items, area.width, gap);
  const fixed = rows.reduce((sum, row) => sum + (row.tall ? 0 : row.height), 0) + gap * (rows.length - 1);
  const tallRows = rows.filter((row) => row.tall).length;
  const share = tallRows === 0 ? 0 : Math.max(0, (area.height - fixed) / tallRows);
  const places: Area[] = [];
  let y = area.y + (isCentered && tallRows === 0 ? Math.max(0, (area.height - fixed) / 2) : 0);
  for (const row of rows) {
    const height = row.tall ? share : row.height;
    const used = row.items.reduce((sum, item) => sum + (item.wide ? area.width : item.width), 0);
    let x = area.x + Math.max(0, (area.width - used - gap * (row.items.length - 1)) / 2);
    for (const item of row.items) {
      const width = item.wide ? area.width : item.width;
      const itemHeight = item.tall ? height : item.height;
      places.push({
        x: Math.round(x),
        y: Math.round(y + (height - itemHeight) / 2),
        width,
        height: itemHeight,
      });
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

/** One row from the left, each item in the middle of its height; wide ones share the width that is left. */
export function flowRow(items: readonly FlowItem[], area: Area, gap: number): Area[] {
  const widths = rowWidths(items, area.width, gap);
  let x = area.x;
  return items.map((item, index) => {
    const width = widths[index]!;
    const height = item.tall ? area.height : item.height;
    const place = { x: Math.round(x), y: Math.round(area.y + (area.height - height) / 2), width, height };
    x += width + gap;
    return place;
  });
}

/** The width of each item of one row. */
export function rowWidths(items: readonly FlowItem[], width: number, gap: number): number[] {
  const fixed = items.reduce((sum, item) => sum + (item.wide ? 0 : item.width), 0);
  const wide = items.filter((item) => item.wide).length;
  const share = Math.max(0, (width - fixed - gap * (items.length - 1)) / wide);
  return items.map((item) => (item.wide ? share : item.width));
}

/** One column from the top, each item in the middle of the width. */
export function flowColumn(items: readonly FlowItem[], area: Area, gap: number): Area[] {
  let y = area.y;
  return items.map((item) => {
    const width = item.wide ? area.width : item.width;
    const place = { x: Math.round(area.x + (area.width - width) / 2), y, width, height: item.height };
    y += item.height + gap;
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
