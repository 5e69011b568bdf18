/** A slice in storage. An older version of the app may have written it, so any field can be missing or different. */
export type StoredSlice = Record<string, any>;

/** Converts a stored slice to the format of one version. May access the storage. */
export type Migration = (stored: StoredSlice) => StoredSlice | Promise<StoredSlice>;

/** Changes the named branches (fields of the slice) before they are stored. The state in the store stays unchanged. */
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
   * The slice is a copy of data that the server has. It is deleted first when storage is full, and restored only for the same user and
   * the same selected client. An 'early' copy is restored before the first screen is shown. A 'late' one is restored after it, to keep
   * the start fast, unless the app reopens on the last screen.
   */
  copy?: 'early' | 'late';
  /** The slice contains data of the device, not of a user, so it survives a sign-out. Only for slices that aren't persisted. */
  survivesSignOut?: true;
  /** Only these branches (fields of the slice) are persisted. */
  whitelist?: (keyof Slice & string)[];
  /** These branches (fields of the slice) aren't persisted. */
  blacklist?: (keyof Slice & string)[];
  /** These branches (fields of the slice) are stored encrypted. `owner` is the branch with the current user's id. */
  secrets?: { branches: (keyof Slice & string)[]; owner: keyof Slice & string };
  transforms?: Transform<Slice>[];
  /** The migrations by version. Each one converts the slice to the format of its version. */
  migrations?: Record<number, Migration>;
};
