import {
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
} from 'rxjs';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { whileInView } from '@/common/user/whileInView';
import { loadAnew } from '@/core/requests/actions';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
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
/** The home has room for so many, and looks so far ahead. */
const UPCOMING = 12;
const UPCOMING_DAYS = 14;

const { Refreshing, Fetching, Idle } = InfiniteScrollStatus;

/** Tells how a load goes. It stands last on a request, so that a failure ends it as well. */
const follow =
  ({ actions }: Generation, load: string) =>
  (answers: Observable<Action>): Observable<Action> =>
    concat(
      of(actions.setStatusAction(load, defaultFetchStatus)),
      answers,
      of(actions.setStatusAction(load, configFetchStatus(Status.Success))),
    ).pipe(
      answerFailure((failure): Action[] => [
        actions.setStatusAction(load, configFetchStatus(Status.Error, getErrorResponseData(failure)?.code)),
      ]),
    );

/** Goes on with a club. Whoever opens classes right after signing in has to wait until the clubs are known. */
const withClub = (
  { actions, filterActions, filters, select }: Generation,
  { getState }: StoreHandle,
  { findAClassService, Group }: Services,
  getClub: (state: RootState) => ConnectedLocation | undefined,
  load: (club: ConnectedLocation) => Observable<Action>,
  /** What follows when the member has no club. */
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
    // The finder's filters were set when there was no club yet.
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

/** Is the list that was loaded for one request worth reading for another? As days pass it still has those that are left of it. */
const servesToo = (listOf: string, request: ListRequest) => {
  if (!listOf) return false;
  const { startDate, endDate }: ListRequest = JSON.parse(listOf);
  const isOfSameKind = JSON.stringify({ ...request, startDate, endDate }) === listOf;
  return isOfSameKind && startDate <= request.startDate && request.startDate <= endDate;
};

/** The list of the finder. The last choice wins: it drops what is still being loaded, and what is there of another one. */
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
        // The next days aren't asked for. After a start nobody knows where to go on.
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
              // A list that hasn't grown wouldn't ask again.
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
        // What stays keeps its end, too: without an answer nobody reads that the days behind it have no classes.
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
          // The clubs couldn't be asked for.
          answerFailure((failure): Action[] => [
            actions.setStatusAction(
              ClassLoad.list,
              configFetchStatus(Status.Error, getErrorResponseData(failure)?.code),
            ),
          ]),
          whileInView(stream),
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
        ).pipe(follow(generation, ClassLoad.upcoming), whileInView(stream)),
      ),
    );

/** One class, which a notification may have led to before any list was there. */
const singleClass =
  (generation: Generation): Epic =>
  (stream, { getState }, { findAClassService, User }) =>
    stream.pipe(
      ofType(generation.actions.getClassByID),
      groupBy(({ payload }) => payload.externalID),
      mergeMap((asks) =>
        asks.pipe(
          switchMap(({ payload }) =>
            findAClassService.getClassByID({ ...payload, userID: User.id(getState()) }).pipe(
              map((item) => generation.actions.appendClassAction(item.externalApplicationID, item)),
              follow(generation, payload.externalID),
              whileInView(stream),
            ),
          ),
        ),
      ),
    );

/** The picture of a class's type. That of the class before is gone at once. */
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
          whileInView(stream),
        ),
      ),
    );

/** A booking may be done although no answer came. */
const openAnew = (generation: Generation) => {
  const { actions, routes, select } = generation;
  return combineEpics(
    loadOpenAnew([routes.finder], () => actions.refreshClassesAction()),
    loadOpenAnew([routes.details], ({ eventID, externalApplicationID }) =>
      actions.getClassByID(eventID, externalApplicationID),
    ),
    // The home has them from its opening on, beside the member's own day: a class that is moved moves in both. Of the other look's
    // nobody sees any.
    (stream, { getState }, { Group }) =>
      stream.pipe(
        ofType(loadAnew, ...calendarSilents),
        filter(() => Group.allowTotalRedesign(getState()) === (generation === redesigned)),
        filter(() => {
          const { status } = select.getStatus(getState(), ClassLoad.upcoming);
          return select.upcomingClasses(getState()) !== null || status === Status.Error;
        }),
        map(() => actions.fetchUpcomingClassesAction()),
      ),
  );
};

/** Loads lists of classes, single ones, and what belongs to them. */
export const buildLoadingEpics = (generation: Generation) =>
  combineEpics(
    openAnew(generation),
    classList(generation),
    upcomingClasses(generation),
    singleClass(generation),
    brandedImage(generation),
    payingServices(generation),
  );
