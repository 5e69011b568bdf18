import { debounceTime, EMPTY, exhaustMap, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  appendTrainers,
  appendTrainersByLocation,
  clearTrainerSearch,
  fetchMoreTrainers,
  fetchMoreTrainersByLocation,
  getTrainers,
  getTrainersByLocation,
  saveTrainers,
  saveTrainersByLocation,
  searchTrainerByName,
  toggleAppending,
  toggleLoading,
  toggleSearch,
  updateTrainerSearch,
} from '@/feature/people/clients/actions/trainers';
import { PAGE } from '@/feature/people/clients/types/clientList';

const { dialogs } = strings;

const FIRST_PAGE = { start: 0, count: PAGE };
/** Where the next page begins, or nothing when all trainers are there. A page may have come with odd records left out. */
const nextPage = ({ data, total }: { data: unknown[]; total: number | null }) => {
  const start = Math.ceil(data.length / PAGE) * PAGE;
  return start < (total ?? 0) ? { start, count: PAGE } : undefined;
};

const showsLoading = startWithEndWith(toggleLoading(true), toggleLoading(false));
const showsAppending = startWithEndWith(toggleAppending(true), toggleAppending(false));

/** Whoever asks for all trainers no longer looks for one. The sign-in asks too, so a failure says nothing by itself. */
const getTrainersEpic: Epic = (actions, _store, { trainerService }) =>
  actions.pipe(
    ofType(getTrainers),
    switchMap(() =>
      trainerService.getList$(FIRST_PAGE).pipe(
        map(({ trainers, total }) => saveTrainers(trainers, total)),
        catchFailure(),
        showsLoading,
        startWithEndWith(toggleSearch(false)),
        startWithEndWith(clearTrainerSearch()),
      ),
    ),
  );

const fetchMoreTrainersEpic: Epic = (actions, { getState }, { trainerService }) =>
  actions.pipe(
    ofType(fetchMoreTrainers),
    exhaustMap(() => {
      const page = nextPage(getState().userTrainers);
      if (!page) return EMPTY;
      return trainerService.getList$(page).pipe(
        map(({ trainers }) => appendTrainers(trainers)),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        takeUntil(actions.pipe(ofType(getTrainers))),
        showsAppending,
      );
    }),
  );

/** How long the typing of a name has to pause before it is searched for. */
const QUIET = 300;
const searchTrainerByNameEpic: Epic = (actions, _store, { trainerService }) =>
  actions.pipe(
    ofType(searchTrainerByName),
    debounceTime(QUIET),
    map(({ payload }) => payload.name.trim()),
    switchMap((searchTerm) => {
      if (!searchTerm) return of(toggleSearch(false), clearTrainerSearch());
      return trainerService.getList$({ searchTerm, start: 0 }).pipe(
        mergeMap(({ trainers }) => [updateTrainerSearch(trainers), toggleSearch(true)]),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        takeUntil(actions.pipe(ofType(getTrainers))),
      );
    }),
  );

const getTrainersByLocationEpic: Epic = (actions, _store, { trainerService }) =>
  actions.pipe(
    ofType(getTrainersByLocation),
    switchMap(({ payload: { locationID } }) =>
      trainerService.getList$({ locationID, ...FIRST_PAGE }).pipe(
        map(({ trainers, total }) => saveTrainersByLocation(locationID, trainers, total)),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        showsLoading,
      ),
    ),
  );

const fetchMoreTrainersByLocationEpic: Epic = (actions, { getState }, { trainerService }) =>
  actions.pipe(
    ofType(fetchMoreTrainersByLocation),
    exhaustMap(({ payload: { locationID } }) => {
      const stored = getState().userTrainers.byLocation[locationID];
      const page = stored && nextPage(stored);
      if (!page) return EMPTY;
      return trainerService.getList$({ locationID, ...page }).pipe(
        map(({ trainers }) => appendTrainersByLocation(locationID, trainers)),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        takeUntil(actions.pipe(ofType(getTrainersByLocation))),
        showsAppending,
      );
    }),
  );

export const trainersEpics = combineEpics(
  getTrainersEpic,
  fetchMoreTrainersEpic,
  searchTrainerByNameEpic,
  getTrainersByLocationEpic,
  fetchMoreTrainersByLocationEpic,
);
