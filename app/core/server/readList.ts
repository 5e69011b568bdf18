import { crashLogger } from '@/core/errors/crashLogger';

type Reader<Item, Read> = (record: Item) => Read | undefined;

/**
 * True if a response is a record without an error code. Only then does a missing field mean that the server has nothing to send.
 * An empty response can come from a lost connection.
 */
export const isValidResponse = (data: unknown) => typeof data === 'object' && !(data as { code?: number }).code;

/**
 * `isListRequired` makes a missing list a failure. Set it if the app would otherwise pay, delete or overwrite something because an
 * item isn't in the list.
 */
export type ListOptions = { isListRequired?: boolean };

/**
 * Returns the list `name` of a response, for `readList`. The server may leave out an empty list, so a missing list counts as empty.
 * If the response is invalid or the list is required, returns `undefined` instead, and `readList` fails.
 */
export function listIn<Name extends string, Item>(
  data: { [Field in Name]?: Item[] } | undefined,
  name: Name,
  { isListRequired = false }: ListOptions = {},
): Item[] | undefined {
  return data?.[name] ?? (!isListRequired && isValidResponse(data) ? [] : undefined);
}

/**
 * Returns the records of a response's list that have all `needed` fields. Drops damaged records and keeps the others. A
 * missing list is a failure. If the server may leave out the list because it is empty, get it with `listIn`.
 *
 * `read` converts a record, or returns `undefined` to drop it. It needs no checks: if it throws because something is missing,
 * the record is dropped and the crash log gets the error. So use `readList` for a list inside a record, too. Add `?? []` if the
 * record is useful without that list:
 *
 *     const toOrder = ({ id, owner, items }: SentOrder) => ({ id, ownerId: owner.id, items: readList(items, 'name') });
 *     readList(listIn(data, 'orders'), toOrder, 'id');
 */
export function readList<Item extends object, Read>(
  list: Item[] | undefined,
  read: Reader<Item, Read>,
  ...needed: (keyof Item)[]
): Read[];
export function readList<Item extends object>(list: Item[] | undefined, ...needed: (keyof Item)[]): Item[];
export function readList<Item extends object>(
  list: Item[] | undefined,
  first?: Reader<Item, unknown> | keyof Item,
  ...others: (keyof Item)[]
) {
  if (!Array.isArray(list)) throw new Error('The answer lacks its list');
  const needed = first === undefined || typeof first === 'function' ? others : [first, ...others];
  const whole = list.filter((item) => item && needed.every((name) => (item[name] ?? undefined) !== undefined));
  if (typeof first !== 'function') return whole;

  let failure: Error | undefined;
  const records = whole.map((item) => {
    try {
      return first(item);
    } catch (error) {
      failure ??= new Error(`A record that can't be read: ${(error as Error).message}`);
      return undefined;
    }
  });
  // The records of a list usually fail for the same reason, so one log entry is enough.
  if (failure) crashLogger.recordError(failure);
  return records.filter((record) => record !== undefined);
}
