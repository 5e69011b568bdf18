/** In the browser the app may be open in several tabs, with one storage for all. A phone has it open once. */
export type Tabs = {
  /** Does the work when no other tab is at work under the same name. */
  inTurn: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
  /** Somebody has signed in or out here. */
  tellNewUser: () => void;
  /** Calls back when somebody has signed in or out in another tab. */
  onNewUser: (callback: () => void) => void;
};
