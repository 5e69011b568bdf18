/** Those entries of a record by id that the ids name. */
export const pickIds = <Entry>(record: Record<string, Entry>, ids: unknown[]): Record<string, Entry> =>
  Object.fromEntries(
    ids
      .map(String)
      .filter((id) => id in record)
      .map((id) => [id, record[id]]),
  );

/** Those with the highest ids, which were made last: what was opened once isn't stored for years. */
export const pickNewest = <Entry>(record: Record<string, Entry>, most = 60) =>
  pickIds(record, Object.keys(record).slice(-most));
