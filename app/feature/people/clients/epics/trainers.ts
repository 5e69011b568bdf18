import { debounceTime, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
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
import type { Trainer } from '@/feature/people/clients/types/trainers';

const { dialogs } = strings;

/**
 * The page size for the list of all trainers. It is large, because the forms for clients look up in this list where a trainer
 * works.
 */
const MANY = 1000;

const unableToLoad = () => showInfo(dialogs.error, dialogs.errorRetrieve);
const toRows = map(({ trainers, total }: { trainers: Trainer[]; total: number }) => ({ rows: trainers, total }));

/**
 * Loads the trainers page by page. This also ends a search by name. If the first page fails, no message
 * is shown, because the sign-in loads it too, without a press of the user.
 */
const allPagesEpic = pagesEpic({
  first: getTrainers,
  next: fetchMoreTrainers,
  getHeld: ({ userTrainers: { data, total } }) => ({ rows: data, total: total ?? 0 }),
  load: ({ start }, _state, { trainerService }) => trainerService.getList$({ start, count: MANY }).pipe(toRows),
  store: ({ isFirst, isLoading, status, page }, { asked }) => {
    if (isFirst) {
      return [
        ...(isLoading ? [clearTrainerSearch(), toggleSearch(false)] : []),
        ...(page ? [saveTrainers(page.rows, page.total ?? 0)] : []),
        // The lists of single locations use the same loading status, so a load in the background must not change it.
        ...(isInPlace(asked) ? [] : [toggleLoading(isLoading)]),
      ];
    }
    return [
      ...(page ? [appendTrainers(page.rows)] : []),
      ...(status.status === Status.Error ? [unableToLoad()] : []),
      toggleAppending(isLoading),
    ];
  },
  isOwn: true,
});

/** The search starts after the typing has paused for this time, in milliseconds. */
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
        catchFailure(unableToLoad()),
        takeUntil(actions.pipe(ofType(getTrainers))),
      );
    }),
  );

const locationPagesEpic = pagesEpic({
  first: getTrainersByLocation,
  next: fetchMoreTrainersByLocation,
  getKey: ({ payload }) => payload.locationID,
  getHeld: ({ userTrainers }, { key: locationID }) => {
    const held = userTrainers.byLocation[locationID];
    return held && { rows: held.data, total: held.total };
  },
  load: ({ key: locationID, start }, _state, { trainerService }) =>
    trainerService.getList$({ locationID, start, count: PAGE }).pipe(toRows),
  store: ({ isFirst, isLoading, status, page }, { key: locationID }) => {
    const store = isFirst
      ? (rows: Trainer[]) => saveTrainersByLocation(locationID, rows, page?.total ?? 0)
      : (rows: Trainer[]) => appendTrainersByLocation(locationID, rows);
    return [
      ...(page ? [store(page.rows)] : []),
      ...(status.status === Status.Error ? [unableToLoad()] : []),
      (isFirst ? toggleLoading : toggleAppending)(isLoading),
    ];
  },
  isOwn: true,
});

export const trainersEpics = combineEpics(allPagesEpic, searchTrainerByNameEpic, locationPagesEpic);
