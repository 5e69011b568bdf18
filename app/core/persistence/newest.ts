/**
 * Of a record that grows, such as one of days by their dates, what came last is kept. Its keys mustn't be numbers, which stand in
 * their own order.
 */
export const putLast = <Entry>(record: Record<string, Entry | undefined>, key: string, entry: Entry) => {
  delete record[key];
  record[key] = entry;
};

export const pickNewest = <Entry>(record: Record<string, Entry>, most: number): Record<string, Entry> =>
  Object.fromEntries(Object.entries(record).slice(-most));
