import {
  filter,
  finalize,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  throttleTime,
} from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { nameClientOnceLeft } from '@/common/user/nameClientOnceLeft';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace, withLater } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  appendNotes,
  appendSearchNoteListById,
  cleanSearchNoteListById,
  forgetNotes,
  getFilteredNotes,
  getMoreTrainerNotes,
  getSearchedNotes,
  getTrainerNote,
  getTrainerNotes,
  notesFailed,
  reloadTrainerNotes,
  resetNoteFilter,
  resetNoteSearch,
  singleNoteToggleLoading,
  toggleAppending,
  toggleLoading,
  updateNoteSearch,
  updateNotes,
  updateSearchNoteListById,
  updateWorkoutNote,
} from '@/feature/people/trainerNotes/actions';
import { getFilter, getShownList, isNarrowed } from '@/feature/people/trainerNotes/selectors';
import { noteType, type ShownNote } from '@/feature/people/trainerNotes/types';

const { Profile, TrainerNotes } = RouteNames;

/** Milliseconds between two requests while the user types or scrolls. */
const PAUSE = 500;

const { error, errorRetrieve } = strings.dialogs;
const unableToLoad = () => [showInfo(error, errorRetrieve)];
/**
 * Handles a failed load. Removes the stored notes if the server has refused the request, because the trainer may not
 * see them any more.
 */
const failed = (userID: number, attachTo?: number) => (failure: unknown) => {
  const answer = getErrorResponseData(failure);
  return [
    ...(isFinalRefusal(failure) ? [forgetNotes(userID, attachTo)] : []),
    notesFailed(userID, answer && (answer.code ?? 0)),
    ...unableToLoad(),
  ];
};

/** A load of one list. `list` tells whether it loads all notes of a client or the search results. */
type Load = { list: string; run: () => Observable<Action> };
type Wanted = { searchTerm?: string; filter?: string };

/**
 * Loads the lists of notes. Only the newest load of a list counts, since an older response may be outdated or belong to another
 * search term.
 */
const loadListsEpic: Epic = (actions, { getState }, services) => {
  /** The clients whose search results are loading. */
  const searching = new Set<number>();
  /**
   * Loads a list of notes. If the action has `inPlace`, requests as many notes as the list has now. Otherwise loads
   * only the first page.
   */
  const load = (
    asked: Action,
    list: 'byId' | 'searchListById',
    userID: number,
    { searchTerm, filter: filterType }: Wanted,
    store: (notes: ShownNote[], total: number) => Action[],
    until: Observable<unknown> = of(),
  ) => {
    const findNotes = () => getState().notes[list][userID]?.notes;
    const held = isInPlace(asked) ? findNotes() : undefined;
    const count = held?.length || undefined;
    const isSearch = list === 'searchListById';
    if (isSearch && !held) searching.add(userID);
    return services.trainerNoteService.getList$(userID, searchTerm, filterType, 0, count).pipe(
      mergeMap(({ data: { trainerNotes, total } }) =>
        store(count ? withLater<ShownNote>(trainerNotes, findNotes() ?? [], count) : trainerNotes, total),
      ),
      takeUntil(until),
      nameClientOnceLeft(userID, getState(), services),
      inPlaceOf(asked, held, { progress: (isLoading) => toggleLoading(userID, isLoading), fail: failed(userID) }),
      // If a filter was chosen while all notes were loading, its results are still missing, and have the same loading indicator.
      filter((next) => {
        const isEnd = !isSearch && toggleLoading.match(next) && !next.payload.isLoading;
        return !(isEnd && searching.has(userID) && isNarrowed(getState()));
      }),
      finalize(() => isSearch && searching.delete(userID)),
    );
  };

  const loadAll = (asked: Action, id: number): Load => ({
    list: `all ${id}`,
    run: () => load(asked, 'byId', id, {}, (notes, total) => [updateNotes(id, notes, total)]),
  });
  const loadFound = (asked: Action, id: number, wanted: Wanted): Load => ({
    list: `found ${id}`,
    run: () =>
      load(asked, 'searchListById', id, wanted, (notes, total) => [updateSearchNoteListById(id, notes, total)]),
  });

  const all = actions.pipe(
    ofType(getTrainerNotes),
    map((asked) => loadAll(asked, asked.payload.id)),
  );
  const reloaded = actions.pipe(
    ofType(reloadTrainerNotes),
    mergeMap((asked): Load[] => {
      const { userID } = asked.payload;
      const state = getState();
      const wanted = { searchTerm: state.notes.searchTerm, filter: getFilter(state) };
      return [...(isNarrowed(state) ? [loadFound(asked, userID, wanted)] : []), loadAll(asked, userID)];
    }),
  );

  /** Removes the filter, and ends a running load for it. */
  const withoutFilter = (id: number, attachTo?: number | null) => {
    const { searchTerm, byId } = getState().notes;
    const next = searchTerm ? [getSearchedNotes(id, attachTo, searchTerm)] : [cleanSearchNoteListById(id)];
    const missing = byId[id] || searchTerm ? [] : [getTrainerNotes(id)];
    return of(toggleLoading(id, false), resetNoteFilter(), ...next, ...missing);
  };
  const filtered = actions.pipe(
    ofType(getFilteredNotes),
    map((asked): Load => {
      const { id, attachTo, filter: chosen } = asked.payload;
      const found = loadFound(asked, id, { searchTerm: getState().notes.searchTerm, filter: chosen });
      return chosen ? found : { ...found, run: () => withoutFilter(id, attachTo) };
    }),
  );

  /** While the user types, searches at most twice a second, and always for the last term. */
  const searched = actions.pipe(
    ofType(resetNoteSearch),
    startWith(undefined),
    switchMap(() =>
      actions.pipe(
        ofType(getSearchedNotes),
        filter(({ payload }) => payload.searchTerm !== ''),
        throttleTime(PAUSE, undefined, { leading: true, trailing: true }),
      ),
    ),
    map((asked): Load => {
      const { userID, searchTerm } = asked.payload;
      const store = (notes: ShownNote[], total: number) => [
        updateNoteSearch(searchTerm),
        updateSearchNoteListById(userID, notes, total),
      ];
      const ended = actions.pipe(ofType(resetNoteSearch));
      return {
        list: `found ${userID}`,
        run: () => load(asked, 'searchListById', userID, { searchTerm, filter: getFilter(getState()) }, store, ended),
      };
    }),
  );

  return merge(all, reloaded, filtered, searched).pipe(
    switchPer(
      ({ list }) => list,
      ({ run }) => run(),
    ),
  );
};

const nextPageEpic = pagesEpic({
  next: getMoreTrainerNotes,
  getKey: ({ payload }) => payload.userID,
  isBusy: ({ notes }, { key: userID }) => notes.isLoading[userID],
  getHeld: (state, { key: userID }) => {
    const { notes, total } = getShownList(state, userID);
    return { rows: notes.map(({ id, date = '' }) => id ?? date), total };
  },
  load: ({ key: userID, start }, state, { trainerNoteService }) =>
    trainerNoteService
      .getList$(userID, state.notes.searchTerm, getFilter(state), start)
      .pipe(map(({ data }) => ({ rows: data.trainerNotes, total: data.total }))),
  store: ({ isLoading, status, page }, { key: userID, state }) => {
    const append = isNarrowed(state) ? appendSearchNoteListById : appendNotes;
    return [
      ...(page ? [append(userID, page.rows, page.total ?? 0)] : []),
      ...(status.status === Status.Error ? unableToLoad() : []),
      toggleAppending(userID, isLoading),
    ];
  },
  until: (actions) =>
    actions.pipe(ofType(getTrainerNotes, reloadTrainerNotes, getFilteredNotes, getSearchedNotes, resetNoteSearch)),
  isOwn: true,
});

const endSearchEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(getSearchedNotes),
    filter(({ payload }) => payload.searchTerm === ''),
    mergeMap(({ payload: { userID, attachTo } }) => [
      resetNoteSearch(),
      getFilteredNotes(userID, attachTo, getFilter(getState())),
    ]),
  );

const loadWorkoutNoteEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getTrainerNote),
    switchPer(
      ({ payload }) => payload.attachTo,
      (asked) => {
        const { userID, type, attachTo } = asked.payload;
        return services.trainerNoteService.get$(userID, type, attachTo).pipe(
          map(({ data }) => {
            const { id, content = '' } = data ?? {};
            return updateWorkoutNote(id === undefined ? null : { ...data, id, content }, userID, attachTo);
          }),
          nameClientOnceLeft(userID, getState(), services),
          // If the store knows that the workout has no note, the value is `null`, but it counts as loaded. So check
          // with `in`.
          inPlaceOf(asked, attachTo in getState().notes.workoutNote, {
            progress: (isLoading) => singleNoteToggleLoading(attachTo, isLoading),
            // Ignores the failure if the notes of another workout are open now. That screen would show its message, and lose its
            // list of notes after a refusal.
            fail: (failure) => {
              const open = services.NavigationService.selectors.screenParams(TrainerNotes)();
              return open && open.attachTo !== attachTo ? [] : failed(userID, attachTo)(failure);
            },
          }),
        );
      },
    ),
  );

/** Reloads the client's notes, because other staff may have added or changed some. */
const reload = ({ id }: { id: number }, { notes }: RootState) => (notes.byId[id] ? reloadTrainerNotes(id) : []);

export const loadNotesEpics = combineEpics(
  loadListsEpic,
  nextPageEpic,
  endSearchEpic,
  loadWorkoutNoteEpic,
  reloadEpic([TrainerNotes, Profile], reload),
  reloadEpic([TrainerNotes], ({ id, attachTo }) => (attachTo ? getTrainerNote(id, noteType.workout, attachTo) : [])),
);
