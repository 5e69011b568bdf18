/*
 * Opens the import screens and loads the workouts they show. Requests go through `getPage$`, which
 * asks for 20 workouts at a time, and the answers are stored by the reducer. A full fetch replaces
 * both lists, further pages are appended to one of them, and search results are kept apart from
 * both. Each failure is caught inside its own request, so the epics keep listening for later
 * actions.
 */
import { map, merge, mergeMap, switchMap, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { getPrograms } from '@/feature/training/programs/library/actions';
import type { WorkoutListRequest } from '@/feature/training/workoutDef/types';
import {
  appendWorkoutList,
  clearSearchMasterWorkoutList,
  fetchMoreDataForMasterWorkout,
  fetchWorkoutList,
  isFetchMoreWorkouts,
  openImportMasterProgram,
  openImportMasterWorkouts,
  searchMasterWorkout,
  searchMasterWorkoutProgress,
  storeSearchedMasterWorkoutList,
  storeWorkoutList,
  workoutListFailed,
} from '@/feature/training/workoutLibrary/importing/actions';
import { ImportTypes, type LibraryName } from '@/feature/training/workoutLibrary/importing/types';

/**
 * Each entry is sent to the server as `view` and is also the key of the list in the store.
 */
const LIBRARIES: LibraryName[] = ['shared', 'mine'];

/** Loads a page of a library. Libraries belong to the signed-in user, also while a client is selected. */
const getPage$ = (
  state: RootState,
  { User, workoutDefService }: Services,
  about: Omit<WorkoutListRequest, 'userID' | 'count'>,
) => workoutDefService.getWorkoutList$({ ...about, userID: User.id(state, true), count: 20 });

const openWorkoutsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openImportMasterWorkouts),
    map(({ payload: { planID } }) => navigateTo('ImportMasterWorkout', { title: ImportTypes.masterWorkouts, planID })),
  );

/**
 * Requests the programs before navigating, so that loading has already begun when the screen
 * opens.
 */
const openProgramsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openImportMasterProgram),
    mergeMap(({ payload: { planID } }) => [
      getPrograms(),
      navigateTo('ImportMasterProgram', { title: ImportTypes.masterProgram, planID }),
    ]),
  );

/**
 * The two requests run side by side, and if one fails, only its own library is marked as failed. A
 * new fetch drops the unfinished requests of the previous one.
 */
const fetchListsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchWorkoutList),
    switchMap(() =>
      merge(
        ...LIBRARIES.map((view) =>
          getPage$(getState(), services, { view }).pipe(
            map(({ data }) => storeWorkoutList(data.workouts, data.total, view)),
            catchFailure(workoutListFailed(view)),
          ),
        ),
      ),
    ),
  );

/** Loads the next page of a library. Both libraries can load at the same time, but each only one page at a time. */
const fetchMoreEpic = pagesEpic({
  next: fetchMoreDataForMasterWorkout,
  getKey: ({ payload }): LibraryName => payload.type,
  // A library that hasn't loaded and one that failed, held as `null`, both give `undefined`: there
  // are no rows to continue from.
  getHeld: ({ videoWorkout }, { key: type }) => {
    const held = videoWorkout.importWorkout.workoutsByType[type];
    return held ? { rows: held.workoutList, total: held.total } : undefined;
  },
  load: ({ key: view, start }, state, services) =>
    getPage$(state, services, { view, start }).pipe(map(({ data }) => ({ rows: data.workouts, total: data.total }))),
  // Stores the rows before the loading flag. A missing total becomes 0, so the list then counts as
  // complete and `toRows` adds no row for another page.
  store: ({ isLoading, page }, { key: type }) => [
    ...(page ? [appendWorkoutList(page.rows, page.total ?? 0, type)] : []),
    isFetchMoreWorkouts(isLoading),
  ],
  // Emits on each full fetch, because a page requested for the old list doesn't belong behind the
  // rows of the new one.
  until: (actions) => actions.pipe(ofType(fetchWorkoutList)),
  isOwn: true,
});

/**
 * Only the latest phrase counts: typing "leg" after "le" drops the open request for "le". Clearing
 * the search ends the request too, but as `takeUntil` stands before `startWithEndWith`, the
 * progress flag is still reset. A failure stores no results, so they stay marked as outdated,
 * which `FoundWorkouts` shows as a connection error.
 */
const searchEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(searchMasterWorkout),
    switchMap(({ payload: { workoutName } }) =>
      getPage$(getState(), services, { view: 'all', searchTerm: workoutName, sort: 'name' }).pipe(
        map(({ data }) => storeSearchedMasterWorkoutList(data.workouts)),
        catchFailure(),
        takeUntil(actions.pipe(ofType(clearSearchMasterWorkoutList))),
        startWithEndWith(searchMasterWorkoutProgress(true), searchMasterWorkoutProgress(false)),
      ),
    ),
  );

export const listEpics = combineEpics(openProgramsEpic, openWorkoutsEpic, fetchListsEpic, fetchMoreEpic, searchEpic);
