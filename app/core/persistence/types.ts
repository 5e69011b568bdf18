/** A slice as it lies in storage: older versions of the app wrote it, so nothing of it is certain. */
export type StoredSlice = Record<string, any>;

/** Brings a stored slice into the form of one version. It may wait for storage. */
export type Migration = (stored: StoredSlice) => StoredSlice | Promise<StoredSlice>;

/** Changes what is written of the named branches. It leaves the store's own state as it is. */
type Transform<Slice = any> = {
  branches: (keyof Slice & string)[];
  onPersist: (branch: any, name: string, slice: Slice) => unknown;
};

/**
 * What of a slice is kept on the device; it stands beside the slice's reducer as `persist`. An empty one keeps it whole.
 * Progress marks, request statuses and addresses of temporary files must never be kept: what was under way when the app
 * was killed is not under way when it comes back.
 */
export type SlicePersistence<Slice = any> = {
  /** The slice begins with its initial value at every start. */
  notPersisted?: true;
  /**
   * All of it is on the server, and fetched at the next start. It goes first when the device is full, and comes back only to whoever
   * is seen by then.
   */
  isCopy?: true;
  /**
   * The first screen does without it, so that it is read behind that one, with the same care for whose it is. Only who comes back to
   * where they were waits for it.
   */
  isLate?: true;
  /** The slice tells of the device and not of a user, so signing out leaves it. Only for slices that aren't kept. */
  survivesSignOut?: true;
  /** Only these branches are kept. */
  whitelist?: (keyof Slice & string)[];
  /** These branches are not kept. */
  blacklist?: (keyof Slice & string)[];
  /** These branches are kept where nobody but the app can read them. `owner` is the branch that says who is signed in. */
  secrets?: { branches: (keyof Slice & string)[]; owner: keyof Slice & string };
  transforms?: Transform<Slice>[];
  /** By the version whose form they lead to. */
  migrations?: Record<number, Migration>;
};
