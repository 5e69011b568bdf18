/** The outside service that keeps the log lines before a crash and the errors that were recorded. */
export type CrashReporter = {
  log: (line: string) => void;
  recordError: (error: Error) => void;
  crash: () => void;
  setUserId: (id: string) => Promise<unknown>;
  setAttribute: (name: string, value: string) => Promise<unknown>;
};
