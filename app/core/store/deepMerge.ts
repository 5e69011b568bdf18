const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Merges `next` into `old` deeply and returns new objects. Fields that `next` lacks keep their values. Arrays are merged
 * element by element, so `old` may keep later elements. `null` replaces a plain value but never an object: code that reads
 * `theme.appBar.title` relies on all of these objects.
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
