/**
 * Absent is absent, whether the server leaves a value out or sends `null`: takes the `null`s out of what came from
 * outside, fields and elements of lists alike. Whatever brings JSON into the app passes it through here.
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
