/** Texts by codes that are sparse or negative; a code without a text yields none. */
export type TextMap = Readonly<Record<number, string | undefined>>;
