/** What the server does by itself later. Tests, whose time passes in steps, put their own in its place. */
export const time = {
  /** Runs something in so many seconds; a stopping server does not wait for it, and its fault ends nothing else. */
  later(seconds: number, run: () => void): void {
    const guarded = () => {
      try {
        run();
      } catch (error) {
        console.error('[server] What was due failed:', error);
      }
    };
    setTimeout(guarded, seconds * 1000).unref();
  },
};
