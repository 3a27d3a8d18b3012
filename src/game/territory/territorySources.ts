/** The digging mode is entered from the territory, so its red dot counts there. The digging fills in its own answer. */
export const territorySources = {
  digging: {
    red: (): number => 0,
    /** The smart record whose changes may change the answer. */
    record: undefined as object | undefined,
  },
};
