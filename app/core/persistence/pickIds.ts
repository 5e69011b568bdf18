/** Returns the entries whose keys are in `ids`. Ids without an entry are left out. */
export const pickIds = <Entry>(record: Record<string, Entry>, ids: unknown[]): Record<string, Entry> =>
  Object.fromEntries(
    ids
      .map(String)
      .filter((id) => id in record)
      .map((id) => [id, record[id]]),
  );
