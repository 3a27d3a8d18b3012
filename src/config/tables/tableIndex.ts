type Key = readonly (number | string)[];

/** Finds the first row with a key, however long the table is: its rows are sorted at the first question. */
export function tableIndex<Row extends object, K extends Key>(keyOf: (row: Row) => K) {
  const indexes = new WeakMap<readonly Row[], Map<string, Row>>();
  return (rows: readonly Row[] | undefined, ...key: K): Row | undefined => {
    if (rows === undefined) return undefined;
    let index = indexes.get(rows);
    if (index === undefined) {
      index = new Map(rows.toReversed().map((row) => [keyOf(row).join(), row]));
      indexes.set(rows, index);
    }
    return index.get(key.join());
  };
}
