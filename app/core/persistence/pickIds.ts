/** Those entries of a record by id that the ids name. */
export const pickIds = <Entry>(record: Record<string, Entry>, ids: unknown[]): Record<string, Entry> =>
  Object.fromEntries(
    ids
      .map(String)
      .filter((id) => id in record)
      .map((id) => [id, record[id]]),
  );
