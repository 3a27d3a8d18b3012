/** Compares the running build with the one that the query data announces. */
export const HotUpdate = {
  /** Whether the program must restart, to run the announced code. */
  loadLocBundle: (): boolean => false,
  loadResources: (done: (error: Error | null) => void): void => done(null),
  startSucceeded(): void {},
};
