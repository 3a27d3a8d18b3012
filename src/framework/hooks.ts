/** What a spirit does for equipment of its field: a share of each attribute, in parts of ten thousand. */
export interface FieldBonus {
  field: number;
  attrs: readonly { type: number; add: number }[];
}

/**
 * The few answers that base classes need from features above them.
 * `main.ts` fills the table; until then every question has a harmless answer.
 */
export interface Hooks {
  /** Whether the function of a module key or window key is unlocked, with the reason when it is not. */
  isFunctionOpen(key: number | string): { isOpen: boolean; reason: string };
  /** The current role's id, for storage keys that belong to a role. */
  roleId(): number;
  /** The current role's level, 0 before the first message. */
  roleLevel(): number;
  /** What the spirit worn in the first slot does, while spirits are unlocked. */
  wornSpirit(): FieldBonus | undefined;
  /** Whether this is a debug package that wants failures of smart-data callbacks shown. */
  isSmartDataChecked(): boolean;
  /** Stops for the developer of a debug package. */
  askDeveloper(question: string): void;
  /** Shows a short floating text in the middle of the screen. */
  showText(text: string): void;
  /** Tells the tutorial that a window was asked for. */
  viewRequested(viewKey: string): void;
  /** Tells the tutorial that a window was closed. */
  viewClosed(): void;
  /** Tells the tutorial which component bears one of its names; null when it is gone. */
  guideAnchor(name: string, component: object | null): void;
  /** Reports how far the start-up has come. */
  reportProgress(point: string): void;
  /** Something that the game can't go on without did not load: the player may try again. */
  askRetry(retry: () => void): void;
}

export const hooks: Hooks = {
  isFunctionOpen: () => ({ isOpen: true, reason: '' }),
  roleId: () => 0,
  roleLevel: () => 0,
  wornSpirit: () => undefined,
  isSmartDataChecked: () => false,
  askDeveloper: () => {},
  showText: () => {},
  viewRequested: () => {},
  viewClosed: () => {},
  guideAnchor: () => {},
  reportProgress: () => {},
  askRetry: () => {},
};
