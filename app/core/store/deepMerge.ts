const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Lays `next` over `old` at every depth, in new records. What `next` lacks stays: fields, and the later elements of a
 * list, since lists are merged element by element. A `null` clears a value and never a record, as in what the server sends:
 * whoever reads `theme.appBar.title` counts on every part of the way.
 */
export function deepMerge<T>(old: T, next: unknown): T;
export function deepMerge(old: unknown, next: unknown): unknown {
  if (next === undefined || (next === null && typeof old === 'object')) return old ?? next;
  if (Array.isArray(old) && Array.isArray(next)) {
    return [...next.map((element, i) => deepMerge(old[i], element)), ...old.slice(next.length)];
  }
  if (!isRecord(old) || !isRecord(next)) return next;
  return {
    ...old,
    ...Object.fromEntries(Object.entries(next).map(([key, value]) => [key, deepMerge(old[key], value)])),
  };
}
