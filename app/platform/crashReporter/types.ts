/** The external service that stores recorded errors, and the log lines before a crash. */
export type CrashReporter = {
  log: (line: string) => void;
  recordError: (error: Error) => void;
  crash: () => void;
  setUserId: (id: string) => Promise<unknown>;
  setAttribute: (name: string, value: string) => Promise<unknown>;
};
