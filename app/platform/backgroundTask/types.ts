/** Work that Android runs from time to time, also while the app is closed. iPhones don't support it. */
export type BackgroundTask = {
  /** Sets the work. Call it at once at every start, since Android may have started the app only for this task. */
  define: (work: () => Promise<void>) => void;
  /** Schedules the task until `stop` is called, also after a restart of the phone. */
  start: () => Promise<void>;
  stop: () => Promise<void>;
};
