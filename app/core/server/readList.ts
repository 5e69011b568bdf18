import { crashLogger } from '@/core/errors/crashLogger';

type Reader<Item, Read> = (record: Item) => Read | undefined;

/**
 * The records of an answer's list that have all that none may lack: an odd one costs itself, never the list. An answer
 * without its list is a failure, and not an empty list.
 *
 * `read` gives a record its shape, or nothing when it is of no use. It may trust the record: where something inside is
 * missing and reading throws, that record is left out, and the crash log hears of it. So a list inside a record is read
 * with `readList` too, with `?? []` when the record is worth having without it:
 *
 *     const toOrder = ({ id, owner, items }: SentOrder) => ({ id, ownerId: owner.id, items: readList(items, 'name') });
 *     readList(data.orders, toOrder, 'id');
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
  // They mostly fail alike, and a list can be long.
  if (failure) crashLogger.recordError(failure);
  return records.filter((record) => record !== undefined);
}
