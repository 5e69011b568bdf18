import isEqual from 'fast-deep-equal';
import type { Keys } from '@/core/server/types';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
export const isSame = (one: unknown, other: unknown) => (isEmpty(one) && isEmpty(other)) || isEqual(one, other);

/**
 * Returns the list's entries as a map, to compare two versions of the list. The key is the value of the entry's field
 * `key` or, if it has none, the entry as JSON. A number is added, since two entries can be equal.
 */
const named = (list: any[], key?: string) => {
  const counts = new Map<string, number>();
  return new Map(
    list.map((entry) => {
      const name = String((key && entry?.[key]) || JSON.stringify(entry));
      const count = counts.get(name) ?? 0;
      counts.set(name, count + 1);
      return [`${name} ${count}`, entry];
    }),
  );
};

type Named = Map<string, any>;
const isInOrderOf = (list: Named, other: Named) =>
  isEqual(
    [...list.keys()].filter((name) => other.has(name)),
    [...other.keys()].filter((name) => list.has(name)),
  );

const mergeList = (seen: any[], edited: any[], fresh: any[], keys: Keys, key?: string) => {
  const [before, mine, now] = [seen, edited, fresh].map((list) => named(list, key));
  const merged: Named = new Map();
  for (const [name, entry] of mine) {
    if (now.has(name)) merged.set(name, mergeValue(before.get(name), entry, now.get(name), keys));
    // Others have deleted the entry. It stays if the user has edited it.
    else if (!before.has(name) || !isSame(before.get(name), entry)) merged.set(name, entry);
  }
  for (const [name, entry] of now) if (!before.has(name) && !merged.has(name)) merged.set(name, entry);

  // Keep the order that the user has given the list. If only others have changed the order, use theirs. An entry that
  // is missing in that list is inserted before the entry that follows it in the other list.
  const [first, second] = isInOrderOf(mine, before) && !isInOrderOf(now, before) ? [now, mine] : [mine, now];
  const names = [...first.keys()].filter((name) => merged.has(name));
  let place = names.length;
  for (const name of [...second.keys()].reverse()) {
    const known = names.indexOf(name);
    if (known >= 0) place = known;
    else if (merged.has(name)) names.splice(place, 0, name);
  }
  return names.map((name) => merged.get(name));
};

const mergeValue = (seen: any, edited: any, fresh: any, keys: Keys, name = ''): any => {
  if (isSame(seen, edited)) return fresh;
  if (isSame(seen, fresh)) return edited;
  if (Array.isArray(edited)) return mergeList(seen ?? [], edited, fresh ?? [], keys, keys[name]);
  if (!isRecord(edited) || !isRecord(fresh)) return edited;
  const names = [...new Set([...Object.keys(fresh), ...Object.keys(edited)])];
  return Object.fromEntries(names.map((one) => [one, mergeValue(seen?.[one], edited[one], fresh[one], keys, one)]));
};

/** Returns the fields that differ, with their new values. An empty text, `null` and a missing field count as equal. */
export const changesOf = <Item extends object>(seen: Item, edited: Item) => {
  const names = Object.keys({ ...seen, ...edited }) as (keyof Item)[];
  const changed = names.filter((name) => !isSame(seen[name], edited[name]));
  return Object.fromEntries(changed.map((name) => [name, edited[name]])) as Partial<Item>;
};

/** Merges the user's edits into the server's current record (`fresh`). `seen` is the record before the edits. */
export const mergeEdit = <Item extends object>(seen: Item, edited: Item, fresh: Item, keys: Keys = {}): Item =>
  mergeValue(seen, edited, fresh, keys);

const findSeen = (seen: any, edited: any, fresh: any, keys: Keys, name = ''): any => {
  if (isSame(seen, edited) || isSame(edited, fresh)) return fresh;
  if (Array.isArray(edited)) {
    const [before, mine, now] = [seen ?? [], edited, fresh ?? []].map((list) => named(list, keys[name]));
    return [...now].map(([one, entry]) =>
      before.has(one) ? findSeen(before.get(one), mine.get(one), entry, keys) : entry,
    );
  }
  if (!isRecord(edited) || !isRecord(fresh)) return seen;
  return Object.fromEntries(
    Object.keys(fresh).map((one) => [one, findSeen(seen?.[one], edited[one], fresh[one], keys, one)]),
  );
};

/**
 * Returns the version of the record that the user has seen in a form. Where the user has edited a value, the form hides
 * newer values of others, so the result contains the value from before the edit. All other values are the current ones.
 */
export const mergeSeen = <Item extends object>(seen: Item, edited: Item, fresh: Item, keys: Keys = {}): Item =>
  findSeen(seen, edited, fresh, keys);

/** Whether `latest` has an entry or a value that `seen` lacks. */
export const hasNewContent = (seen: unknown, latest: unknown): boolean => {
  if (isEmpty(latest) || isSame(seen, latest)) return false;
  if (Array.isArray(latest)) {
    const known = Array.isArray(seen) ? seen : [];
    return latest.some((entry) => !known.some((one) => isEqual(one, entry)));
  }
  if (!isRecord(latest)) return true;
  return Object.entries(latest).some(([name, value]) => hasNewContent((seen as typeof latest)?.[name], value));
};

/** Returns the values of others that the edit would overwrite, with their fields' names. */
export const findConflicts = (
  seen: any,
  edited: any,
  fresh: any,
  keys: Keys = {},
  name = '',
): [name: string, value: unknown][] => {
  if (isSame(seen, edited) || isSame(seen, fresh) || isSame(edited, fresh)) return [];
  if (Array.isArray(edited)) {
    const [before, mine, now] = [seen ?? [], edited, fresh ?? []].map((list) => named(list, keys[name]));
    return [...mine].flatMap(([one, entry]) =>
      now.has(one) ? findConflicts(before.get(one), entry, now.get(one), keys) : [],
    );
  }
  if (!isRecord(fresh)) return [[name, fresh]];
  return Object.keys({ ...fresh, ...edited }).flatMap((one) =>
    findConflicts(seen?.[one], edited?.[one], fresh[one], keys, one),
  );
};
