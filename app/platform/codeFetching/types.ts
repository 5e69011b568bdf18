/** Fetches code that isn't needed yet, so that it opens at once and without a connection. */
export type FetchAhead = (fetches: ((() => Promise<unknown>) | undefined)[]) => void;
