/**
 * Adds an entry at the end of a record, because `pickNewest` keeps the last entries. Not needed for numeric ids:
 * JavaScript sorts numeric keys, and newer ids are higher.
 */
export const putLast = <Entry>(record: Record<string, Entry | undefined>, key: string, entry: Entry) => {
  delete record[key];
  record[key] = entry;
};

/** Keeps only the newest entries of a record. Otherwise everything that was ever opened would stay in storage. */
export const pickNewest = <Entry>(record: Record<string, Entry>, most = 60): Record<string, Entry> =>
  Object.fromEntries(Object.entries(record).slice(-most));
