/** Returns the record with `change` applied to each value. */
export const mapEntries = <Entry, Changed>(
  record: Record<string, Entry>,
  change: (entry: Entry) => Changed,
): Record<string, Changed> => Object.fromEntries(Object.entries(record).map(([id, entry]) => [id, change(entry)]));
