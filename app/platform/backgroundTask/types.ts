/** What an Android phone has the app do now and then, also when nobody opens it. iPhones never begin with it. */
export type BackgroundTask = {
  /** Says what is done. Each start must say so at once: the phone may have started the app only for that. */
  define: (work: () => Promise<void>) => void;
  /** Also after a restart of the phone, until it is stopped. */
  start: () => Promise<void>;
  stop: () => Promise<void>;
};
