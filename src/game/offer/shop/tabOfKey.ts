/** The last digit of a shop's module key names the tab to open. */
export const tabOfKey = (modKey: number): number => modKey % 10;
