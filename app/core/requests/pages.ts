import { concat, defer, EMPTY, filter, groupBy, map, merge, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { configFetchStatus, defaultFetchStatus, type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorCode } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { type ActionStream, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/*
 * Lists that load page by page. A feature defines one action for the first page, one for the next page and one that stores the
 * changes. A `PagedList` shows the rows. `inPlace(getComments(id))` reloads the whole list without a loading indicator, so the user
 * keeps their position.
 *
 *   // actions.ts
 *   export const getComments = createAction('GET_COMMENTS', (itemId: number) => ({ payload: { itemId } }));
 *   export const getMoreComments = createAction('GET_MORE_COMMENTS', (itemId: number) => ({ payload: { itemId } }));
 *   export const setComments = createAction('SET_COMMENTS', (itemId: number, change: PagesChange<Comment>) => ({
 *     payload: { itemId, change },
 *   }));
 *   // reducer.ts, with `byItem: Record<number, Pages<Comment>>`. Selectors return `noPages` for a missing list.
 *   on.addCase(setComments, ({ byItem }, { payload: { itemId, change } }) => {
 *     byItem[itemId] = changePages(byItem[itemId], change);
 *   });
 *   // epics.ts
 *   export const commentsEpic = pagesEpic({
 *     first: getComments,
 *     next: getMoreComments,
 *     getKey: ({ payload }) => payload.itemId,
 *     getHeld: (state, { key }) => state.comments.byItem[key],
 *     load: ({ key, start, count }, _state, { commentService }) =>
 *       commentService
 *         .getList$(key, start, Math.max(count, 20))
 *         .pipe(map(({ comments, total }) => ({ rows: comments, total }))),
 *     store: (change, { key }) => setComments(key, change),
 *   });
 */

/** The loaded part of a list. */
export type Pages<Row> = {
  rows: Row[];
  /** The number of rows on the server, if it sends one. At the end of the list it is the number of loaded rows. */
  total?: number;
  hasMore: boolean;
  /** The status of the last request. Before the first request it is `Loading`. */
  status: FetchStatus;
};

/** One response, without its damaged records. */
export type Page<Row> = {
  rows: readonly Row[];
  total?: number;
  /**
   * True if this is the last page. Only needed if the server doesn't send a total. An empty page is always the last
   * one.
   */
  isLast?: boolean;
};

/** A change of a list: its load starts, returns a page, fails, or is cancelled. */
export type PagesChange<Row> = {
  /** True for the first page, which replaces the loaded rows. Other pages are added to them. */
  isFirst: boolean;
  isLoading: boolean;
  /** The load was cancelled, because another one has replaced it or the list isn't needed any more. */
  isGivenUp?: boolean;
  status: FetchStatus;
  /** The loaded page, without the rows that the list already has. */
  page?: { rows: Row[]; total?: number; hasMore: boolean };
};

/** A list that was never loaded. */
export const noPages: Pages<never> = { rows: [], hasMore: false, status: defaultFetchStatus };

/** Returns the list after the change. After a failure the rows stay. */
export const changePages = <Row>(
  pages: Pages<Row> | undefined,
  { isFirst, status, page }: PagesChange<Row>,
): Pages<Row> => {
  const held = pages ?? noPages;
  return page ? { ...page, rows: isFirst ? page.rows : [...held.rows, ...page.rows], status } : { ...held, status };
};

type Creator = { type: string; match: (action: any) => boolean; (...args: any[]): Action };
type Id = string | number;

/** The action that asked for a page, and the key of its list. */
type About<Asked, Key> = { asked: Asked; key: Key };

type PagedList<First extends Creator, Next extends Creator, Key, Row> = {
  /** The action that loads the first page. If it is dispatched again, it cancels the running load. */
  first?: First | readonly First[];
  /** The action that loads the next page. Ignored during another load and at the end of the list. */
  next: Next;
  /** Returns true if the action asks for the next page. Only needed if `first` and `next` are the same action. */
  isNext?: (asked: ReturnType<First | Next>) => boolean;
  /** Returns the list's key, if several lists are loaded independently. */
  getKey?: (asked: ReturnType<First | Next>, state: RootState) => Key;
  /** Returns the rows that the store already has, or their ids. If it has none, the next page isn't requested. */
  getHeld: (
    state: RootState,
    about: About<ReturnType<First | Next>, Key>,
  ) => { rows: readonly (NoInfer<Row> | Id)[]; total?: number | null; hasMore?: boolean } | undefined;
  /**
   * Returns rows that the phone already has for this request, for instance from the same search before. The list shows
   * them until the response arrives, and keeps them if the load fails. `store` gets these rows first, with `isLoading`
   * set to true.
   */
  getKnown?: (
    state: RootState,
    about: About<ReturnType<First | Next>, Key>,
  ) => { rows: Row[]; total?: number } | undefined;
  /** Returns true while other code is loading the list. The next page isn't loaded then. */
  isBusy?: (state: RootState, about: About<ReturnType<First | Next>, Key>) => boolean;
  /** The field that identifies a row. By default `id`. */
  idKey?: string;
  /**
   * Loads the page that begins after `start` records. In a silent reload, `count` is the number of rows that are still
   * missing to reach the list's old length, otherwise 0. If the server allows it, reload a long list with one request:
   * `count: Math.max(count, PAGE)`.
   */
  load: (
    request: About<ReturnType<First | Next>, Key> & { start: number; count: number },
    state: RootState,
    services: Services,
  ) => Observable<Page<Row>>;
  /**
   * Returns the actions that store the changed list. They must also show a message about `failure`, unless the list
   * itself shows the error.
   */
  store: (
    change: PagesChange<Row>,
    about: About<ReturnType<First | Next>, Key> & { state: RootState; failure?: unknown },
  ) => Action | readonly Action[];
  /** Cancels the load when it emits, for example when the list is cleared. */
  until?: (actions: ActionStream, key: Key) => Observable<unknown>;
  /**
   * True if the list belongs to the signed-in user. The load of any other list is cancelled when another user is
   * selected.
   */
  isOwn?: boolean;
};

/** Creates the epic that loads a list page by page. See the example at the top of this file. */
export const pagesEpic =
  <First extends Creator, Next extends Creator, Key, Row>(list: PagedList<First, Next, Key, Row>): Epic =>
  (actions, { getState }, services) => {
    type Asked = ReturnType<First | Next>;
    const { idKey = 'id', isNext = (asked: Asked) => list.next.match(asked) } = list;
    const nameOf = (row: Row | Id) => (typeof row === 'object' ? (row as Record<string, Id>)[idKey] : row);

    const loadList = (asks: Observable<Asked>, key: Key) => {
      let running: { asked: Asked; isFirst: boolean; isSilent: boolean } | undefined;
      /** The number of rows that a silent reload must load, so that the list keeps its length. 0 for any other load. */
      let wanted = 0;
      /**
       * The number of rows that the server has sent twice, because new rows were added before them between two
       * requests. The list contains them once, so add this number to its length to find the start of the next page.
       */
      let repeats = 0;
      /** The position where the server's list ends, once that is known. The server's `total` may be too high. */
      let overAt = Number.POSITIVE_INFINITY;

      const getHeld = (asked: Asked) => list.getHeld(getState(), { asked, key });
      const storeChange = (change: PagesChange<Row>, asked: Asked, failure?: unknown) =>
        [list.store(change, { asked, key, state: getState(), failure })].flat() as Action[];

      const giveUp = () => {
        if (!running) return [];
        const { asked, isFirst } = running;
        running = undefined;
        const status = getHeld(asked)?.rows.length ? configFetchStatus(Status.Success) : defaultFetchStatus;
        return storeChange({ isFirst, isLoading: false, isGivenUp: true, status }, asked);
      };

      const take = (
        page: Page<Row>,
        start: number,
        asked: Asked,
        isFirst: boolean,
        before: Row[],
      ): Observable<Action> => {
        const held = new Set(isFirst ? before.map(nameOf) : getHeld(asked)?.rows.map(nameOf));
        const newRows = page.rows.filter((row) => !held.has(nameOf(row)));
        const rows = [...before, ...newRows];
        const end = start + page.rows.length;
        const isLast = page.isLast ?? end >= (page.total ?? Number.POSITIVE_INFINITY);
        const hasMore = page.rows.length > 0 && !isLast;
        repeats = (isFirst && !before.length ? 0 : repeats) + page.rows.length - newRows.length;
        // If a page has no new rows, load the next one at once: the list requests it only when the user's scroll position
        // changes.
        const isTooShort = rows.length < wanted || (!rows.length && page.total !== undefined);
        if (isTooShort && hasMore) return load(asked, end, isFirst, rows);
        overAt = hasMore ? Number.POSITIVE_INFINITY : end;
        running = undefined;
        const status = configFetchStatus(Status.Success);
        // At the end of the list, use the number of loaded rows as the total. The server's total also counts damaged
        // records, which the app leaves out, so the list would seem incomplete.
        const total = hasMore ? page.total : held.size + newRows.length;
        return of(...storeChange({ isFirst, isLoading: false, status, page: { rows, total, hasMore } }, asked));
      };

      const load = (asked: Asked, start: number, isFirst: boolean, before: Row[] = []): Observable<Action> =>
        defer(() =>
          list.load({ asked, key, start, count: Math.max(wanted - before.length, 0) }, getState(), services),
        ).pipe(mergeMap((page) => take(page, start, asked, isFirst, before)));

      const begin = (asked: Asked): Observable<Action> => {
        const isFirst = !isNext(asked);
        if (!isFirst && list.isBusy?.(getState(), { asked, key })) return EMPTY;
        const held = isFirst ? undefined : getHeld(asked);
        const start = held ? held.rows.length + repeats : 0;
        const isOver = held?.hasMore === false || start >= Math.min(overAt, held?.total ?? overAt);
        if (!isFirst && (!held?.rows.length || isOver)) return EMPTY;
        // The first page cancels the load of a next page, and hides its loading indicator.
        const before = running && !running.isFirst ? giveUp() : [];
        wanted = isFirst && isInPlace(asked) ? (getHeld(asked)?.rows.length ?? 0) : 0;
        // If this reload replaces one with a loading indicator, it isn't silent either, since the rows on screen are
        // outdated.
        const isSilent = wanted > 0 && running?.isSilent !== false;
        running = { asked, isFirst, isSilent };
        const known = isFirst && !wanted ? list.getKnown?.(getState(), { asked, key }) : undefined;
        const page = known && { ...known, hasMore: known.rows.length < (known.total ?? 0) };
        const status = configFetchStatus(isFirst ? Status.Loading : Status.LoadingMore);
        return concat(
          of(...before, ...(isSilent ? [] : storeChange({ isFirst, isLoading: true, status, page }, asked))),
          load(asked, start, isFirst).pipe(
            answerFailure((failure) => {
              running = undefined;
              // Keep the rows on screen. A silent reload reports its failure only if the server refuses it.
              if (known || (isSilent && !isFinalRefusal(failure))) {
                return storeChange({ isFirst, isLoading: false, status: configFetchStatus(Status.Success) }, asked);
              }
              const status = configFetchStatus(Status.Error, getErrorCode(failure));
              return storeChange({ isFirst, isLoading: false, status }, asked, failure);
            }),
          ),
          // After a sign-out the request completes without a response. So end the loading status here.
          defer(giveUp),
        );
      };

      const givenUp = merge(
        list.isOwn ? EMPTY : actions.pipe(ofType(saveSessionUser)),
        list.until?.(actions, key) ?? EMPTY,
      ).pipe(map(() => undefined));

      return merge(asks, givenUp).pipe(
        filter((asked) => !(running && asked && isNext(asked))),
        switchMap((asked) => {
          if (asked) return begin(asked);
          repeats = 0;
          overAt = Number.POSITIVE_INFINITY;
          return of(...giveUp());
        }),
      );
    };

    return actions.pipe(
      ofType(...[list.first ?? []].flat(), list.next),
      groupBy((asked) => list.getKey?.(asked as Asked, getState()) as Key),
      mergeMap((asks) => loadList(asks as Observable<Asked>, asks.key)),
    );
  };
