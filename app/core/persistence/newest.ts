/**
 * What came last in a record stands at its end: numbers by themselves, since newer ones are higher, and other keys where each entry
 * is put there.
 */
export const putLast = <Entry>(record: Record<string, Entry | undefined>, key: string, entry: Entry) => {
  delete record[key];
  record[key] = entry;
};

/** What came last: what was opened once isn't stored for years. */
export const pickNewest = <Entry>(record: Record<string, Entry>, most = 60): Record<string, Entry> =>
  Object.fromEntries(Object.entries(record).slice(-most));
