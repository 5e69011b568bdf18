/**
 * Removes every `null` from data that comes from outside, in fields and in lists. So a missing value is always `undefined`. Use
 * it on all JSON that enters the app.
 */
export function withoutNulls<Data>(data: Data): Data;
export function withoutNulls(data: unknown): unknown {
  if (data === null) return undefined;
  if (Array.isArray(data)) return data.filter((element) => element !== null).map(withoutNulls);
  if (typeof data !== 'object') return data;
  const record: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(data)) {
    if (value !== null) record[name] = withoutNulls(value);
  }
  return record;
}
