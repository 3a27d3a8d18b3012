/** What the server does by itself later. Tests, whose time passes in steps, put their own in its place. */
export const time = {
  /** Runs something in so many seconds; a stopping server does not wait for it. */
  later(seconds: number, run: () => void): void {
    setTimeout(run, seconds * 1000).unref();
  },
};
