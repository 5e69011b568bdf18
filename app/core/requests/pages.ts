import { concat, defer, EMPTY, filter, groupBy, map, merge, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { configFetchStatus, defaultFetchStatus, type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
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
 *     tell: (change, { key }) => setComments(key, change),
 *   });
 */

/** A list as far as it has been loaded. */
export type Pages<Row> = {
  rows: Row[];
  /** How many the server counts, where it says so. At the end of the list: how many there are. */
  total?: number;
  hasMore: boolean;
  /** Of the last request. `Loading` also stands for a list that nobody has asked for yet. */
  status: FetchStatus;
};

/** One answer. Odd records may have been left out of it. */
export type Page<Row> = {
  rows: readonly Row[];
  total?: number;
  /** For servers that tell the end in another way than by a total. An empty page always is the last. */
  isLast?: boolean;
};

/** What a request changes about its list: it begins, brings a page, fails, or is given up. */
export type PagesChange<Row> = {
  /** The first page replaces what is there, any other one goes on with it. */
  isFirst: boolean;
  isLoading: boolean;
  /** Something else has taken its place, or nobody needs it any longer. */
  isGivenUp?: boolean;
  status: FetchStatus;
  /** Contains no rows that the list already has. */
  page?: { rows: Row[]; total?: number; hasMore: boolean };
};

/** Nothing was asked for yet. */
export const noPages: Pages<never> = { rows: [], hasMore: false, status: defaultFetchStatus };

/** The list after the change. A failure leaves its rows. */
export const changePages = <Row>(
  pages: Pages<Row> | undefined,
  { isFirst, status, page }: PagesChange<Row>,
): Pages<Row> => {
  const held = pages ?? noPages;
  return page ? { ...page, rows: isFirst ? page.rows : [...held.rows, ...page.rows], status } : { ...held, status };
};

type Creator = { type: string; match: (action: any) => boolean; (...args: any[]): Action };
type Id = string | number;

/** What a request is about: the action that asked for it, and which of several lists is meant. */
type About<Asked, Key> = { asked: Asked; key: Key };

type PagedList<First extends Creator, Next extends Creator, Key, Row> = {
  /** Begins the list anew. The newest wins. */
  first?: First | readonly First[];
  /** Goes on with the list. Nothing happens while it is being loaded, or once it has ended. */
  next: Next;
  /** Where one action asks for both: whether it asks to go on. */
  isNext?: (asked: ReturnType<First | Next>) => boolean;
  /** Which of several lists is meant that are loaded side by side. */
  getKey?: (asked: ReturnType<First | Next>, state: RootState) => Key;
  /** What is there: the rows or their ids. Without any there is nothing to go on with. */
  getHeld: (
    state: RootState,
    about: About<ReturnType<First | Next>, Key>,
  ) => { rows: readonly (NoInfer<Row> | Id)[]; total?: number | null; hasMore?: boolean } | undefined;
  /**
   * Rows that the phone already has for this request, for instance from the same search before. They are shown until the response
   * arrives, and stay if the load fails. `tell` gets them with `isLoading`.
   */
  getKnown?: (
    state: RootState,
    about: About<ReturnType<First | Next>, Key>,
  ) => { rows: Row[]; total?: number } | undefined;
  /** The list is being loaded in another way, so there is nothing to go on with yet. */
  isBusy?: (state: RootState, about: About<ReturnType<First | Next>, Key>) => boolean;
  /** The field that tells rows apart, by default `id`. */
  idKey?: string;
  /**
   * Loads the page that begins after `start` records. `count` is how many rows an in-place reload still needs, and 0 for all other
   * loads. A long list is reloaded with one request if the request takes it: `count: Math.max(count, PAGE)`.
   */
  load: (
    request: About<ReturnType<First | Next>, Key> & { start: number; count: number },
    state: RootState,
    services: Services,
  ) => Observable<Page<Row>>;
  /** Stores a change. The failure is there for those who tell the user about it. */
  store: (
    change: PagesChange<Row>,
    about: About<ReturnType<First | Next>, Key> & { state: RootState; failure?: unknown },
  ) => Action | readonly Action[];
  /** Gives up what is being loaded, for instance when the list is emptied or filled in another way. */
  until?: (actions: ActionStream, key: Key) => Observable<unknown>;
  /** The list is the signed-in user's, whoever is in view. Others are given up when another user comes into view. */
  isOwn?: boolean;
};

/** Loads a list page by page. */
export const pagesEpic =
  <First extends Creator, Next extends Creator, Key, Row>(list: PagedList<First, Next, Key, Row>): Epic =>
  (actions, { getState }, services) => {
    type Asked = ReturnType<First | Next>;
    const { idKey = 'id', isNext = (asked: Asked) => list.next.match(asked) } = list;
    const nameOf = (row: Row | Id) => (typeof row === 'object' ? (row as Record<string, Id>)[idKey] : row);

    const loadList = (asks: Observable<Asked>, key: Key) => {
      let running: { asked: Asked; isFirst: boolean } | undefined;
      /** How many rows a list in place is to have. */
      let wanted = 0;
      /** Records that the server counts and the list lacks, since they came twice: others were added before them. */
      let repeats = 0;
      /** Where the server had nothing more, whatever it counts. */
      let overAt = Number.POSITIVE_INFINITY;

      const getHeld = (asked: Asked) => list.getHeld(getState(), { asked, key });
      const tell = (change: PagesChange<Row>, asked: Asked, failure?: unknown) =>
        [list.store(change, { asked, key, state: getState(), failure })].flat() as Action[];

      const giveUp = () => {
        if (!running) return [];
        const { asked, isFirst } = running;
        running = undefined;
        const status = getHeld(asked)?.rows.length ? configFetchStatus(Status.Success) : defaultFetchStatus;
        return tell({ isFirst, isLoading: false, isGivenUp: true, status }, asked);
      };

      const take = (
        page: Page<Row>,
        start: number,
        asked: Asked,
        isFirst: boolean,
        before: Row[],
      ): Observable<Action> => {
        const held = new Set(isFirst ? before.map(nameOf) : getHeld(asked)?.rows.map(nameOf));
        const news = page.rows.filter((row) => !held.has(nameOf(row)));
        const rows = [...before, ...news];
        const end = start + page.rows.length;
        const isLast = page.isLast ?? end >= (page.total ?? Number.POSITIVE_INFINITY);
        const hasMore = page.rows.length > 0 && !isLast;
        repeats = (isFirst && !before.length ? 0 : repeats) + page.rows.length - news.length;
        // The reader stays at the end, where nothing new would make them ask again.
        const isTooShort = rows.length < wanted || (!rows.length && page.total !== undefined);
        if (isTooShort && hasMore) return load(asked, end, isFirst, rows);
        overAt = hasMore ? Number.POSITIVE_INFINITY : end;
        running = undefined;
        const status = configFetchStatus(Status.Success);
        // Records that can't be shown don't count any longer: nobody must wait for them.
        const total = hasMore ? page.total : held.size + news.length;
        return of(...tell({ isFirst, isLoading: false, status, page: { rows, total, hasMore } }, asked));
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
        // The page that was to go on with the old list takes its loader with it.
        const before = running && !running.isFirst ? giveUp() : [];
        running = { asked, isFirst };
        wanted = isFirst && isInPlace(asked) ? (getHeld(asked)?.rows.length ?? 0) : 0;
        const known = isFirst && !wanted ? list.getKnown?.(getState(), { asked, key }) : undefined;
        const page = known && { ...known, hasMore: known.rows.length < (known.total ?? 0) };
        const status = configFetchStatus(isFirst ? Status.Loading : Status.LoadingMore);
        return concat(
          of(...before, ...(wanted ? [] : tell({ isFirst, isLoading: true, status, page }, asked))),
          load(asked, start, isFirst).pipe(
            answerFailure((failure) => {
              running = undefined;
              // The list on screen stays as it is. Only a refused reload reports its failure.
              if (known || (wanted && !isFinalRefusal(failure))) {
                return tell({ isFirst, isLoading: false, status: configFetchStatus(Status.Success) }, asked);
              }
              const status = configFetchStatus(Status.Error, getErrorResponseData(failure)?.code);
              return tell({ isFirst, isLoading: false, status }, asked, failure);
            }),
          ),
          // A request ends without an answer when the user signs out.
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
