export type RemoteValue = { asBoolean: () => boolean; asString: () => string };

/** Values that the app's makers can change for every phone at once, without the business's server. */
export type RemoteConfig = {
  /** How long fetched values are good, in milliseconds: until then nothing is sent. */
  setMinimumFetchInterval: (milliseconds: number) => Promise<void>;
  /** Fetches the values and gives them all, by name. */
  fetch: () => Promise<Record<string, RemoteValue>>;
};
