import isEqual from 'fast-deep-equal';
import type { Keys } from '@/core/server/types';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
export const isSame = (one: unknown, other: unknown) => (isEmpty(one) && isEmpty(other)) || isEqual(one, other);

/** Entries by their key, or by all that they hold: what is new has none yet. Repeats are counted. */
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

const layList = (seen: any[], edited: any[], fresh: any[], keys: Keys, key?: string) => {
  const [before, mine, now] = [seen, edited, fresh].map((list) => named(list, key));
  const laid: Named = new Map();
  for (const [name, entry] of mine) {
    if (now.has(name)) laid.set(name, lay(before.get(name), entry, now.get(name), keys));
    // Else it was deleted elsewhere, and stays if it was touched here.
    else if (!before.has(name) || !isSame(before.get(name), entry)) laid.set(name, entry);
  }
  for (const [name, entry] of now) if (!before.has(name) && !laid.has(name)) laid.set(name, entry);

  // The user's order counts, unless only others have changed that. What the other list has more stands before what follows there.
  const [first, second] = isInOrderOf(mine, before) && !isInOrderOf(now, before) ? [now, mine] : [mine, now];
  const names = [...first.keys()].filter((name) => laid.has(name));
  let place = names.length;
  for (const name of [...second.keys()].reverse()) {
    const known = names.indexOf(name);
    if (known >= 0) place = known;
    else if (laid.has(name)) names.splice(place, 0, name);
  }
  return names.map((name) => laid.get(name));
};

const lay = (seen: any, edited: any, fresh: any, keys: Keys, name = ''): any => {
  if (isSame(seen, edited)) return fresh;
  if (isSame(seen, fresh)) return edited;
  if (Array.isArray(edited)) return layList(seen ?? [], edited, fresh ?? [], keys, keys[name]);
  if (!isRecord(edited) || !isRecord(fresh)) return edited;
  const names = [...new Set([...Object.keys(fresh), ...Object.keys(edited)])];
  return Object.fromEntries(names.map((one) => [one, lay(seen?.[one], edited[one], fresh[one], keys, one)]));
};

/** The fields whose values differ, as they are now. An empty text, `null` and a missing field are the same. */
export const changesOf = <Item extends object>(seen: Item, edited: Item) => {
  const names = Object.keys({ ...seen, ...edited }) as (keyof Item)[];
  const changed = names.filter((name) => !isSame(seen[name], edited[name]));
  return Object.fromEntries(changed.map((name) => [name, edited[name]])) as Partial<Item>;
};

/** What a user has changed of the record that they had `seen`, laid over what the server has by now. */
export const layOver = <Item extends object>(seen: Item, edited: Item, fresh: Item, keys: Keys = {}): Item =>
  lay(seen, edited, fresh, keys);

const see = (seen: any, edited: any, fresh: any, keys: Keys, name = ''): any => {
  if (isSame(seen, edited) || isSame(edited, fresh)) return fresh;
  if (Array.isArray(edited)) {
    const [before, mine, now] = [seen ?? [], edited, fresh ?? []].map((list) => named(list, keys[name]));
    return [...now].map(([one, entry]) => (before.has(one) ? see(before.get(one), mine.get(one), entry, keys) : entry));
  }
  if (!isRecord(edited) || !isRecord(fresh)) return seen;
  return Object.fromEntries(
    Object.keys(fresh).map((one) => [one, see(seen?.[one], edited[one], fresh[one], keys, one)]),
  );
};

/**
 * What a user has seen of a record that others change while it is edited. Under one's own words nobody sees another's: where the
 * user has changed a value, that is what stood there when they began to.
 */
export const seenUnder = <Item extends object>(seen: Item, edited: Item, fresh: Item, keys: Keys = {}): Item =>
  see(seen, edited, fresh, keys);

/** Is there something by now that a user hasn't seen: an entry, a value, another one? */
export const holdsMore = (seen: unknown, latest: unknown): boolean => {
  if (isEmpty(latest) || isSame(seen, latest)) return false;
  if (Array.isArray(latest)) {
    const known = Array.isArray(seen) ? seen : [];
    return latest.some((entry) => !known.some((one) => isEqual(one, entry)));
  }
  if (!isRecord(latest)) return true;
  return Object.entries(latest).some(([name, value]) => holdsMore((seen as typeof latest)?.[name], value));
};

/** What others have written where the user has changed something, too, with the names of the fields: an edit takes its place. */
export const findReplaced = (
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
      now.has(one) ? findReplaced(before.get(one), entry, now.get(one), keys) : [],
    );
  }
  if (!isRecord(fresh)) return [[name, fresh]];
  return Object.keys({ ...fresh, ...edited }).flatMap((one) =>
    findReplaced(seen?.[one], edited?.[one], fresh[one], keys, one),
  );
};
