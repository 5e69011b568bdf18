import isEqual from 'fast-deep-equal';

/** By which field the entries of a list are told apart, by the list's name. */
export type Keys = Record<string, string>;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
const isSame = (one: unknown, other: unknown) => (isEmpty(one) && isEmpty(other)) || isEqual(one, other);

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

const layList = (seen: any[], edited: any[], fresh: any[], keys: Keys, key?: string) => {
  const [before, mine, now] = [seen, edited, fresh].map((list) => named(list, key));
  const kept = [...mine].flatMap(([name, entry]) => {
    if (!before.has(name)) return [now.has(name) ? lay(undefined, entry, now.get(name), keys) : entry];
    // Deleted elsewhere, and not touched here.
    if (!now.has(name)) return isSame(before.get(name), entry) ? [] : [entry];
    return [lay(before.get(name), entry, now.get(name), keys)];
  });
  const added = [...now].filter(([name]) => !before.has(name) && !mine.has(name));
  return [...kept, ...added.map(([, entry]) => entry)];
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
