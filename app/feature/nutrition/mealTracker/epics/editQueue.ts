import { catchError, concat, defer, EMPTY, finalize, from, map, mergeMap, type Observable, of, toArray } from 'rxjs';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

type Key = number | string;

export type Edit<Item> = {
  /** The fields that the edit gives the item as it is by then. */
  change: (item: Item) => Partial<Item>;
  /** Sends the changed item. */
  save$: (changed: Item) => Observable<unknown>;
  /** What is loaded anew afterwards: once for several edits that follow each other. */
  refresh?: readonly Action[];
  /** Follows in any case. */
  end?: Action;
  /** Tells the user of a refusal that brings no text of its own. */
  failure: string;
  /** What a refusal calls for in place of a text, if anything. */
  answer?: (failure: unknown) => Action | undefined;
};

type Queue<Item> = { saved: Item; edits: Edit<Item>[]; refresh: Action[] };

const apply = <Item extends object>(item: Item, edits: readonly Edit<Item>[]): Item =>
  edits.reduce<Item>((changed, edit) => Object.assign(changed, edit.change(changed)), { ...item });

/**
 * Sends the edits of each item one after another, since each sends the whole item: side by side, an older one could land
 * last and undo a newer one. A refused edit takes back only itself, the others' changes stay.
 */
export const createEditQueue = <Item extends object>(
  show: (key: Key, fields: Partial<Item>) => Action,
  /**
   * Remembers how the item is to be until the server has it, and what it has so far. Then nothing: the app may be ended
   * before.
   */
  remember: (key: Key, edited?: Item, saved?: Item) => Action[] = () => [],
) => {
  const queues = new Map<Key, Queue<Item>>();

  const sendNext$ = (key: Key, queue: Queue<Item>): Observable<Action> => {
    const [edit] = queue.edits;
    if (!edit) return from([...remember(key), ...queue.refresh]);
    const fields = edit.change(queue.saved);
    const changed = { ...queue.saved, ...fields };
    const takeBack = () => {
      const shown = apply(queue.saved, queue.edits.slice(1));
      const names = Object.keys(fields) as (keyof Item)[];
      return show(key, Object.fromEntries(names.map((name) => [name, shown[name]])) as Partial<Item>);
    };
    return edit.save$(changed).pipe(
      map((): Action[] => {
        queue.saved = changed;
        const { refresh = [] } = edit;
        queue.refresh = [...queue.refresh.filter(({ type }) => !refresh.some((one) => one.type === type)), ...refresh];
        return [];
      }),
      catchError((failure) => {
        const answer = edit.answer?.(failure);
        return answer
          ? of([takeBack(), answer])
          : handleServerError(edit.failure, [takeBack()])(failure).pipe(toArray());
      }),
      mergeMap((answer) => {
        queue.edits.shift();
        return concat(
          answer,
          answer.length && queue.edits.length ? remember(key, apply(queue.saved, queue.edits), queue.saved) : EMPTY,
          edit.end ? of(edit.end) : EMPTY,
          defer(() => sendNext$(key, queue)),
        );
      }),
    );
  };

  /** `item` is what the server has, unless earlier edits of it are still on their way. */
  return (key: Key, item: Item, edit: Edit<Item>): Observable<Action> => {
    const running = queues.get(key);
    if (running) {
      running.edits.push(edit);
      return from(remember(key, apply(running.saved, running.edits), running.saved));
    }
    const queue = { saved: item, edits: [edit], refresh: [] };
    queues.set(key, queue);
    return concat(remember(key, apply(item, queue.edits), item), sendNext$(key, queue)).pipe(
      finalize(() => queues.delete(key)),
    );
  };
};
