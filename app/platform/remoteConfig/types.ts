export type RemoteValue = { asBoolean: () => boolean; asString: () => string };

/** Values that the app's makers can change on all phones at once, without the business's server. */
export type RemoteConfig = {
  /** Sets how long fetched values stay valid, in milliseconds. Until then `fetch` sends no request. */
  setMinimumFetchInterval: (milliseconds: number) => Promise<void>;
  /** Fetches the values and returns all of them by name. */
  fetch: () => Promise<Record<string, RemoteValue>>;
};
