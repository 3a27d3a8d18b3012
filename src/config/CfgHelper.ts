/** Reads a member whose name is put together at run time; nothing when the object lacks it. */
export function GetCfgValue<Value = unknown>(object: object, name: string | number): Value | undefined {
  return (object as Record<string | number, Value | undefined>)[name];
}

type Column<Row> = keyof Row & string;

/**
 * Indexes rows by one or more columns; several are joined with "-". The rows are shared, not copied.
 * Of rows with equal keys the last one stays, or with `multi` all of them, in table order.
 */
function reSetdatas<Row extends object>(
  rows: readonly Row[],
  keys: readonly Column<Row>[],
  multi?: false,
): Record<string, Row>;
function reSetdatas<Row extends object>(
  rows: readonly Row[],
  keys: readonly Column<Row>[],
  multi: true,
): Record<string, Row[]>;
function reSetdatas<Row extends object>(
  rows: readonly Row[],
  keys: readonly Column<Row>[],
  multi = false,
): Record<string, Row | Row[]> {
  const keyOf = (row: Row) => keys.map((key) => row[key]).join('-');
  if (!multi) return Object.fromEntries(rows.map((row) => [keyOf(row), row]));
  const index: Record<string, Row[]> = {};
  for (const row of rows) {
    const key = keyOf(row);
    index[key] ??= [];
    index[key].push(row);
  }
  return index;
}

export const CfgHelper = { reSetdatas };
