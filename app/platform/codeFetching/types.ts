/** Fetches code that isn't needed yet, so that it opens at once and without a connection. */
export type FetchAhead = (fetches: ((() => Promise<unknown>) | undefined)[]) => void;

/** Fetches a part of the app's code: `fetchCode('map', () => import('./LeafletMap'))`. Each has a name of its own. */
export type FetchCode = <Code>(name: string, load: () => Promise<Code>) => Promise<Code>;
/** Tries again until there is a connection, and fails only when that is of no use. `onWait` is told before each new try. */
export type UntilFetched = <Code>(fetch: () => Promise<Code>, onWait?: () => void) => Promise<Code>;
