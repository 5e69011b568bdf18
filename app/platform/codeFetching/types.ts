/**
 * Fetches all remaining code and pictures while the app is idle. Screens then open at once, also without a connection and after
 * a new release has replaced the files on the server.
 */
export type FetchAhead = () => void;

/** Fetches a part of the app's code: `fetchCode('map', () => import('./LeafletMap'))`. The name must be unique. */
export type FetchCode = <Code>(name: string, load: () => Promise<Code>) => Promise<Code>;
/** Retries until there is a connection. Rejects only if another try can't help. Calls `onWait` before each retry. */
export type UntilFetched = <Code>(fetch: () => Promise<Code>, onWait?: () => void) => Promise<Code>;
/** Returns the result of `import()` without waiting if all code was fetched ahead, so that no empty screen appears first. */
export type CodeAtHand = <Code>(load: () => Promise<Code>) => Code | undefined;
