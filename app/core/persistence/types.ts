/** A slice in storage. An older version of the app may have written it, so any field can be missing or different. */
export type StoredSlice = Record<string, any>;

/** Converts a stored slice to the format of one version. May access the storage. */
export type Migration = (stored: StoredSlice) => StoredSlice | Promise<StoredSlice>;

/** Changes the named branches before they are stored. The state in the store stays unchanged. */
type Transform<Slice = any> = {
  branches: (keyof Slice & string)[];
  onPersist: (branch: any, name: string, slice: Slice) => unknown;
};

/**
 * Which part of a slice is persisted. Defined next to the slice's reducer as `persist`; an empty object persists the whole
 * slice. Never persist progress, request statuses or addresses of temporary files: after a kill of the app, nothing is in
 * progress any more.
 */
export type SlicePersistence<Slice = any> = {
  /** The slice isn't persisted. It has its initial value at every start. */
  notPersisted?: true;
  /**
   * All data of this slice is also on the server and is reloaded at the next start. The slice is deleted first when storage is
   * full, and is only restored for the same user and the same selected client.
   */
  isCopy?: true;
  /**
   * The first screen doesn't need this slice. It is restored after the first screen has appeared, to keep the start fast, and
   * only for the same user and the same selected client. If the app reopens on the last screen, the slice is restored before
   * that.
   */
  isLate?: true;
  /** The slice contains data of the device, not of a user, so it survives a sign-out. Only for slices that aren't persisted. */
  survivesSignOut?: true;
  /** Only these branches are persisted. */
  whitelist?: (keyof Slice & string)[];
  /** These branches aren't persisted. */
  blacklist?: (keyof Slice & string)[];
  /** These branches are stored where only this app can read them. `owner` is the branch with the current user's id. */
  secrets?: { branches: (keyof Slice & string)[]; owner: keyof Slice & string };
  transforms?: Transform<Slice>[];
  /** The migrations by version. Each one converts the slice to the format of its version. */
  migrations?: Record<number, Migration>;
};
