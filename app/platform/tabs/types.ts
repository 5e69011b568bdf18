/** Coordinates the browser tabs in which the app is open. They share one storage. On a phone the app is open only once. */
export type Tabs = {
  /** Runs `work` when no other tab is running work with the same name. */
  inTurn: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
  /** Tells the other tabs that a user has signed in or out in this one. */
  notifyNewUser: () => void;
  /** Calls `callback` when a user has signed in or out in another tab. */
  onNewUser: (callback: () => void) => void;
};
