/** In the browser the app may be open in several tabs, with one storage for all. A phone has it open once. */
export type Tabs = {
  /** Does the work when no other tab is at work under the same name. */
  inTurn: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
  tellSignOut: () => void;
  /** Calls back when somebody has signed out in another tab. */
  onSignOut: (callback: () => void) => void;
};
