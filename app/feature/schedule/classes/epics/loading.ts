import {
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
} from 'rxjs';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { reloadOpenScreens } from '@/core/requests/actions';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, catchFailure, getErrorCode, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { calendarSilents } from '@/feature/notifications/pushes/actions';
import { getRange } from '@/feature/schedule/classes/filter/ranges';
import { type Generation, redesigned } from '@/feature/schedule/classes/generations';
import {
  type AvailableClassesRequest,
  ClassLoad,
  type ConnectedLocation,
  InfiniteScrollStatus,
} from '@/feature/schedule/classes/types';

const PAGE = 50;
/** The maximum number of classes on the home screen. */
const UPCOMING = 12;
/** How many days ahead the classes on the home screen can be. */
const UPCOMING_DAYS = 14;

const { Refreshing, Fetching, Idle } = InfiniteScrollStatus;

/** Stores the status of a request. Use it as the last operator, so that it also handles errors. */
const follow =
  ({ actions }: Generation, load: string) =>
  (answers: Observable<Action>): Observable<Action> =>
    concat(
      of(actions.setStatusAction(load, defaultFetchStatus)),
      answers,
      of(actions.setStatusAction(load, configFetchStatus(Status.Success))),
    ).pipe(
      answerFailure((failure): Action[] => [
        actions.setStatusAction(load, configFetchStatus(Status.Error, getErrorCode(failure))),
      ]),
    );

/**
 * Runs `load` with the club that `getClub` returns. If the clubs aren't loaded yet, for example right after signing in, loads
 * them first.
 */
const withClub = (
  { actions, filterActions, filters, select }: Generation,
  { getState }: StoreHandle,
  { findAClassService, Group }: Services,
  getClub: (state: RootState) => ConnectedLocation | undefined,
  load: (club: ConnectedLocation) => Observable<Action>,
  /** Dispatched if the member has no club. */
  otherwise: Action,
) => {
  const begin = () => {
    const club = getClub(getState());
    return club ? load(club) : of(otherwise);
  };
  if (getClub(getState()) || !Group.isXolReferralEnabled(getState())) return begin();
  const setLocation = (): Action[] => {
    const state = getState();
    const location = select.getSelectedLocation(state);
    const { locationIDs, defaultFiltersWereSet } = filters.getClassFiltersState(state);
    // If the default filters were set before the clubs were loaded, they contain no club. So add it now.
    return location && defaultFiltersWereSet && !locationIDs.length
      ? [filterActions.applyLocationFilter([location])]
      : [];
  };
  return findAClassService.getConnectedLocations().pipe(
    mergeMap(({ locations }) =>
      concat(
        of(actions.setConnectedLocationsAction(locations)),
        defer(() => setLocation()),
        defer(begin),
      ),
    ),
  );
};

type ListRequest = Omit<AvailableClassesRequest, 'start' | 'count'>;

/**
 * Tells whether the loaded list can stay on screen while a new request is pending. The filters must be the same, and the new
 * range must start within the old one, for example on the next day.
 */
const servesToo = (listOf: string, request: ListRequest) => {
  if (!listOf) return false;
  const { startDate, endDate }: ListRequest = JSON.parse(listOf);
  const isOfSameKind = JSON.stringify({ ...request, startDate, endDate }) === listOf;
  return isOfSameKind && startDate <= request.startDate && request.startDate <= endDate;
};

/** Loads the list of the search. A new request cancels a pending one, and clears the list if its filters differ. */
const classList =
  (generation: Generation): Epic =>
  (stream, store, services) => {
    const { actions, filters, select } = generation;
    const { getState } = store;
    const loadPages = (request: ListRequest, length: number): Observable<Action> => {
      const club = request.externalApplicationID;
      const listOf = JSON.stringify(request);
      const isOther = !servesToo(select.listOf(getState()), request);

      const loadPage = (isFirst: boolean): Observable<Action> => {
        const { startDate, start } = isFirst ? { ...request, start: 0 } : select.infiniteScroll(getState());
        // Stop if all days of the selected range are loaded. Also stop if `startDate` is missing: after a restart it is unknown
        // where the next page starts.
        if (!startDate || startDate >= request.endDate) return EMPTY;
        const count = Math.max(isFirst ? length : 0, PAGE);
        return services.findAClassService.getAvailableClasses$({ ...request, startDate, start, count }).pipe(
          mergeMap(({ classes, total, received, hasMore }) => {
            const before = isFirst ? 0 : select.getClasses(getState()).length;
            const goesOn = hasMore && received > 0;
            return concat(
              of<Action[]>(
                isFirst
                  ? actions.setClassesAction(club, classes, total, listOf)
                  : actions.appendClassesAction(club, classes),
                actions.updateInfiniteScrollAction(
                  goesOn ? { startDate, start: start + received } : { startDate: request.endDate, start: 0 },
                ),
              ),
              // If this page contained no new classes, load the next page here, because the list on screen requests a
              // page only after it has grown.
              defer(() => (goesOn && select.getClasses(getState()).length === before ? loadPage(false) : EMPTY)),
            );
          }),
          follow(generation, isFirst ? ClassLoad.list : ClassLoad.more),
          startWithEndWith<Action>(
            actions.setInfiniteScrollStatusAction(isFirst ? Refreshing : Fetching),
            actions.setInfiniteScrollStatusAction(Idle),
          ),
        );
      };

      return concat(
        // Clear the list only if the filters differ. Otherwise keep the classes, and the date up to which they are
        // loaded. Without this date, the days after it would look as if they had no classes if the request fails.
        isOther
          ? of<Action[]>(
              actions.updateInfiniteScrollAction({ startDate: request.endDate, start: 0 }),
              actions.setClassesAction(club, [], 0, listOf),
            )
          : EMPTY,
        of(actions.setStatusAction(ClassLoad.more, configFetchStatus(Status.Success))),
        stream.pipe(
          ofType(actions.fetchMoreClasses),
          map(() => false),
          startWith(true),
          exhaustMap(loadPage),
        ),
      );
    };

    return stream.pipe(
      ofType(actions.refreshClassesAction, actions.applyFiltersAction),
      switchMap((asked) =>
        withClub(
          generation,
          store,
          services,
          select.getSelectedLocation,
          ({ externalApplicationID }) =>
            loadPages(
              {
                ...filters.getFilterValuesFromStore(getState()),
                userID: services.User.id(getState()),
                externalApplicationID,
              },
              isInPlace(asked) ? select.getClasses(getState()).length : 0,
            ),
          actions.setStatusAction(ClassLoad.list, configFetchStatus(Status.Success)),
        ).pipe(
          // Also show an error if the clubs couldn't be loaded.
          answerFailure((failure): Action[] => [
            actions.setStatusAction(ClassLoad.list, configFetchStatus(Status.Error, getErrorCode(failure))),
          ]),
          untilUserSwitched(stream),
        ),
      ),
    );
  };

const upcomingClasses =
  (generation: Generation): Epic =>
  (stream, store, services) =>
    stream.pipe(
      ofType(generation.actions.fetchUpcomingClassesAction),
      switchMap(() =>
        withClub(
          generation,
          store,
          services,
          generation.select.getHomeLocation,
          ({ externalApplicationID, locationID }) => {
            const now = new Date();
            return services.findAClassService
              .getAvailableClasses$({
                startDate: getAPIFormattedDateTime(now),
                endDate: getRange(now, UPCOMING_DAYS).endDate,
                locationIDs: locationID ? [locationID] : [],
                externalTrainerID: '',
                classTypesIDs: [],
                timeOfDay: null,
                userID: services.User.id(store.getState()),
                externalApplicationID,
                start: 0,
                count: UPCOMING,
              })
              .pipe(map(({ classes }) => generation.actions.setUpcomingClassesAction(classes)));
          },
          generation.actions.setUpcomingClassesAction([]),
        ).pipe(follow(generation, ClassLoad.upcoming), untilUserSwitched(stream)),
      ),
    );

/** Loads a single class, for example when a notification opens it before any list is loaded. */
const singleClass =
  (generation: Generation): Epic =>
  (stream, { getState }, { findAClassService, User }) =>
    stream.pipe(
      ofType(generation.actions.getClassByID),
      switchPer(
        ({ payload }) => payload.externalID,
        ({ payload }) =>
          findAClassService.getClassByID({ ...payload, userID: User.id(getState()) }).pipe(
            map((item) => generation.actions.appendClassAction(item.externalApplicationID, item)),
            follow(generation, payload.externalID),
            untilUserSwitched(stream),
          ),
      ),
    );

/** Loads the picture for the type of a class. Clears the previous picture at once. */
const brandedImage =
  ({ actions }: Generation): Epic =>
  (stream, _store, { findAClassService }) =>
    stream.pipe(
      ofType(actions.getBrandedImageByIDAction),
      switchMap(({ payload }) =>
        findAClassService.getEventTypeImage(payload).pipe(
          map((image) => actions.setBrandedImageAction(image)),
          catchFailure(),
          startWith(actions.setBrandedImageAction('')),
        ),
      ),
    );

const payingServices =
  ({ actions }: Generation): Epic =>
  (stream, { getState }, { findAClassService, User }) =>
    stream.pipe(
      ofType(actions.isPaidClass),
      mergeMap(({ payload: { externalID, ...wanted } }) =>
        findAClassService.isPaidClassByID({ ...wanted, clientID: User.id(getState()) }).pipe(
          map((services) => actions.updatePaidClass(services, externalID)),
          catchFailure(),
          untilUserSwitched(stream),
        ),
      ),
    );

/** Reloads the open class screens, because a booking without a response may have succeeded. */
const reloadOpenClasses = (generation: Generation) => {
  const { actions, routes, select } = generation;
  return combineEpics(
    reloadEpic([routes.finder], () => actions.refreshClassesAction()),
    reloadEpic([routes.details], ({ eventID, externalApplicationID }) =>
      actions.getClassByID(eventID, externalApplicationID),
    ),
    // Reloads the next classes on the home screen together with the calendar, because both are visible at the same time. Both
    // looks have this epic, but only that of the visible look reloads the classes.
    (stream, { getState }, { Group }) =>
      stream.pipe(
        ofType(reloadOpenScreens, ...calendarSilents),
        filter(() => Group.allowTotalRedesign(getState()) === (generation === redesigned)),
        filter(() => {
          const { status } = select.getStatus(getState(), ClassLoad.upcoming);
          return select.upcomingClasses(getState()) !== null || status === Status.Error;
        }),
        map(() => actions.fetchUpcomingClassesAction()),
      ),
  );
};

/** Creates the epics that load lists of classes, single classes and their related data. */
export const buildLoadingEpics = (generation: Generation) =>
  combineEpics(
    reloadOpenClasses(generation),
    classList(generation),
    upcomingClasses(generation),
    singleClass(generation),
    brandedImage(generation),
    payingServices(generation),
  );
