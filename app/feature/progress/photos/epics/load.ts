import { forkJoin, map, type Observable, takeUntil } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getPhotos,
  loadMoreGalleryItems,
  openPhoto,
  photosList,
  photosListAppend,
  photosListAppending,
  photosListProgress,
  refreshPhotoGallery,
} from '@/feature/progress/photos/actions';
import { getDays, isLoaded } from '@/feature/progress/photos/selectors';
import type { PhotoDay } from '@/feature/progress/photos/types';

const { PhotoDialog, PhotoList } = RouteNames;

/** How many days the list loads at a time. */
export const GALLERY_STEP = 20;
/** How many older days the gallery loads in addition to the one on screen. */
const PHOTO_DIALOG_STEP = 10;

/**
 * Reloads a user's days. A newer load cancels an older one, whose response may be outdated, or may lack the day that has been
 * opened since.
 */
const loadDaysEpic: Epic = (actions, { getState }, { NavigationService: { selectors }, PhotoService, User }) => {
  const loadSince$ = (userID: number, date: string) =>
    forkJoin([
      PhotoService.getStartEndList$(userID, date, getCurrentDate()),
      PhotoService.getPreviousList$(userID, date, PHOTO_DIALOG_STEP),
    ]).pipe(map((parts) => parts.flat()));
  const loadNewest$ = (userID: number, size?: number) =>
    PhotoService.getList$(userID, size || getDays(getState(), userID).length || GALLERY_STEP);

  const run = (asked: Action, userID: number, days$: Observable<PhotoDay[]>) => {
    const isHeld = isInPlace(asked) && isLoaded(getState(), userID);
    /** Whether the list on screen may lack new photos, so that a failure needs a message. */
    const isOutdated = () =>
      refreshPhotoGallery.match(asked) &&
      !isInPlace(asked) &&
      isLoaded(getState(), userID) &&
      selectors.isScreenInRoutes(PhotoList)();
    return days$.pipe(
      map((days): Action => photosList(userID, days)),
      answerFailure(() =>
        isOutdated() ? [showInfo(strings.photos.uploadHeaderTitle, strings.dialogs.errorRetrieve)] : [],
      ),
      startWithEndWith(isHeld ? undefined : photosListProgress(userID, true), photosListProgress(userID, false)),
    );
  };
  return actions.pipe(
    ofType(openPhoto, refreshPhotoGallery),
    map((action) => {
      if (openPhoto.match(action)) {
        const { userID = User.id(getState()), date } = action.payload;
        return { userID, load: () => run(action, userID, loadSince$(userID, date)) };
      }
      const { userID = User.getClientContext(getState()), size } = action.payload;
      return { userID, load: () => run(action, userID, loadNewest$(userID, size)) };
    }),
    switchPer(
      ({ userID }) => userID,
      ({ load }) => load(),
    ),
  );
};

/**
 * Cancels a load of older days when a day is opened. Opening a day replaces the list, and the older days may no longer
 * continue the new list.
 */
const whileListed = (actions: Parameters<Epic>[0]) => takeUntil<PhotoDay[]>(actions.pipe(ofType(openPhoto)));

const loadMoreEpic = pagesEpic({
  next: loadMoreGalleryItems,
  getKey: ({ payload }) => payload.userID,
  getHeld: (state, { key: userID }) => ({ rows: getDays(state, userID) }),
  idKey: 'date',
  load: ({ key: userID, start }, _state, { PhotoService }) =>
    PhotoService.getList$(userID, GALLERY_STEP, start).pipe(map((rows) => ({ rows }))),
  store: ({ isLoading, page }, { key: userID }) => [
    ...(page ? [photosListAppend(userID, page.rows)] : []),
    photosListAppending(userID, isLoading),
  ],
  until: (actions) => actions.pipe(ofType(openPhoto, refreshPhotoGallery)),
});

const loadBeforeEpic: Epic = (actions, _store, { PhotoService }) =>
  actions.pipe(
    ofType(getPhotos),
    exhaustRepeats(({ payload: { userID, date } }) =>
      PhotoService.getPreviousList$(userID, date, PHOTO_DIALOG_STEP).pipe(
        whileListed(actions),
        map((days) => photosListAppend(userID, days)),
        catchFailure(),
      ),
    ),
  );

export const loadEpics = combineEpics(
  loadDaysEpic,
  loadMoreEpic,
  loadBeforeEpic,
  reloadEpic([PhotoDialog], ({ userID }) => refreshPhotoGallery(undefined, userID)),
  reloadEpic([PhotoList], () => refreshPhotoGallery()),
);
