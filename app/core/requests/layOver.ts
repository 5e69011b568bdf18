import isEqual from 'fast-deep-equal';

/** By which field the entries of a list are told apart, by the list's name. */
export type Keys = Record<string, string>;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
const isSame = (one: unknown, other: unknown) => (isEmpty(one) && isEmpty(other)) || isEqual(one, other);

const layList = (seen: any[], edited: any[], fresh: any[], keys: Keys, key?: string) => {
  const nameOf = (entry: any) => (key ? entry[key] : isRecord(entry) ? JSON.stringify(entry) : entry);
  const find = (list: any[], entry: any) =>
    nameOf(entry) ? list.find((one) => nameOf(one) === nameOf(entry)) : undefined;
  const kept = edited.flatMap((entry) => {
    const [before, now] = [find(seen, entry), find(fresh, entry)];
    if (before === undefined) return [now === undefined ? entry : lay(undefined, entry, now, keys)];
    // Deleted elsewhere, and not touched here.
    if (now === undefined) return isSame(before, entry) ? [] : [entry];
    return [lay(before, entry, now, keys)];
  });
  return [...kept, ...fresh.filter((entry) => find(seen, entry) === undefined && find(edited, entry) === undefined)];
};

const lay = (seen: any, edited: any, fresh: any, keys: Keys, name = ''): any => {
  if (isSame(seen, edited)) return fresh;
  if (Array.isArray(edited)) return layList(seen ?? [], edited, fresh ?? [], keys, keys[name]);
  if (!isRecord(edited) || !isRecord(fresh)) return edited;
  const names = [...new Set([...Object.keys(fresh), ...Object.keys(edited)])];
  return Object.fromEntries(names.map((one) => [one, lay(seen?.[one], edited[one], fresh[one], keys, one)]));
};

/** What a user has changed of the record that they had `seen`, laid over what the server has by now. */
export const layOver = <Item extends object>(seen: Item, edited: Item, fresh: Item, keys: Keys = {}): Item =>
  lay(seen, edited, fresh, keys);
