/**
 * The few answers that base classes need from features above them.
 * `main.ts` fills the table; until then every question has a harmless answer.
 */
export interface Hooks {
  /** Whether the function of a module key or window key is unlocked, with the reason when it is not. */
  isFunctionOpen(key: number | string): { isOpen: boolean; reason: string };
  /** The current role's id, for storage keys that belong to a role. */
  roleId(): number;
}

export const hooks: Hooks = {
  isFunctionOpen: () => ({ isOpen: true, reason: '' }),
  roleId: () => 0,
};
