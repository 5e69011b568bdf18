/**
 * Fetches, as soon as nothing else is to be done, all code and pictures that aren't needed yet: they are then there at once,
 * without a connection, and when a newer version has taken their place on the server.
 */
export type FetchAhead = () => void;

/** Fetches a part of the app's code: `fetchCode('map', () => import('./LeafletMap'))`. Each has a name of its own. */
export type FetchCode = <Code>(name: string, load: () => Promise<Code>) => Promise<Code>;
/** Tries again until there is a connection, and fails only when that is of no use. `onWait` is told before each new try. */
export type UntilFetched = <Code>(fetch: () => Promise<Code>, onWait?: () => void) => Promise<Code>;
/** What `import()` gives without waiting, once everything was fetched ahead: nobody sees an empty screen first. */
export type CodeAtHand = <Code>(load: () => Promise<Code>) => Code | undefined;
