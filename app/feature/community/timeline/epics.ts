import { catchError, concat, defer, EMPTY, filter, map, mergeMap, type Observable, of, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { userSettingsDocument } from '@/common/user/actions';
import { exhaustPer, exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import * as timeline from '@/feature/community/timeline/actions';
import { type RequestDirection, requestDirection, type TimelineState } from '@/feature/community/timeline/types';

const { older, newer } = requestDirection;
const PAGE = 30;

const getHeld = ({ timeline: { isOld, timelineData } }: RootState) => (isOld ? [] : (timelineData ?? []));

/** Returns the direction in which activities are loaded. An empty timeline always loads its first page. */
const directionOf = ({ getState }: StoreHandle, asked: RequestDirection) =>
  getHeld(getState()).length ? asked : older;

/** Loads a page. New activities are loaded page by page, until there is no gap between them and the older ones. */
const loadPage = (
  direction: RequestDirection,
  asked: number | null,
  store: StoreHandle,
  services: Services,
): Observable<Action> =>
  defer(() => {
    const { timelineService, User } = services;
    const state = store.getState();
    const held = getHeld(state);
    const edge = direction === newer ? held.at(0) : held.at(-1);
    const chosen = Object.entries(state.timelineFilter).filter(([, value]) => value !== null);
    const request = {
      ...Object.fromEntries(chosen),
      showMissWorkout: User.settings(state, true).timeline?.showMissWorkout === true,
      direction,
      start: asked ?? edge?.id ?? null,
      count: PAGE,
    };
    return timelineService
      .getList$(request)
      .pipe(
        mergeMap(({ timeline: page, hasMore }) =>
          concat(
            of(timeline.saveTimelineData(page, direction)),
            direction === newer && hasMore && page.length ? loadPage(direction, null, store, services) : EMPTY,
          ),
        ),
      );
  });

/** Loads pages of the timeline. A change of the filter empties the timeline, and cancels requests for the old filter. */
const loadEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(timeline.getTimelineList),
    exhaustPer(
      ({ payload }) => directionOf(store, payload.direction),
      ({ payload }) => {
        const direction = directionOf(store, payload.direction);
        // If new activities can't be loaded, shows no error, because the user can go on reading. An error at the end of the
        // list, where older activities couldn't be loaded, stays visible.
        const setProgress = (inProgress: boolean, failure: TimelineState['failure'] = null) =>
          timeline.showActivityIndicator(
            inProgress,
            direction,
            direction === newer ? store.getState().timeline.failure : failure,
          );
        return concat(
          of(setProgress(true)),
          concat(
            loadPage(direction, payload.start, store, services),
            defer(() => of(setProgress(false))),
          ).pipe(
            answerFailure((failure) => {
              const answer = getErrorResponseData(failure);
              return [setProgress(false, { errorCode: answer && (answer.code ?? 0) })];
            }),
          ),
        ).pipe(takeUntil(actions.pipe(ofType(timeline.clearTimelineData))));
      },
    ),
  );

const reload = () => [timeline.clearTimelineData(), timeline.getTimelineList(older)];

/**
 * Loads new activities when the timeline opens or the overview is refreshed. Many changes refresh the overview, but most users
 * never open the timeline, so refreshes are ignored until then. After a change of the trainer's units, everything is reloaded,
 * because the server sends weights and distances in these units.
 */
const refreshEpic: Epic = (actions, { getState }, { Units, User }) => {
  let unitsBefore: unknown;
  return actions.pipe(
    ofType(timeline.openTimeLineScreen, timeline.getTimelineListOnStartReached, timeline.refreshOverviewData),
    filter((action) => {
      const wasOpened = getState().timeline.indicatorDirection !== undefined;
      return User.isTrainer(getState()) && (wasOpened || !timeline.refreshOverviewData.match(action));
    }),
    mergeMap((): Action[] => {
      const units = Units.units(getState());
      const isReadable = units === unitsBefore || !getHeld(getState()).length;
      unitsBefore = units;
      return isReadable ? [timeline.getTimelineList(newer)] : reload();
    }),
  );
};

const filterEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(timeline.setTimelineFilter),
    // A sign-out also closes the filter screens, and they save their value when they close. Ignore this value.
    filter(() => User.isSignedIn(getState())),
    mergeMap(({ payload }) => {
      const before = JSON.stringify(getState().timelineFilter);
      const save = timeline.saveTimelineFilter(payload);
      return JSON.stringify({ ...getState().timelineFilter, ...payload }) === before ? [save] : [save, ...reload()];
    }),
  );

const settingsEpic: Epic = (actions, { getState }, { User, userService }) =>
  actions.pipe(
    ofType(timeline.timelineSetUserSettings),
    filter(() => User.isSignedIn(getState())),
    mergeMap(({ payload }) => {
      const userID = User.id(getState(), true);
      const before = User.settings(getState(), true).timeline;
      const isSame = (before?.showMissWorkout ?? false) === payload.showMissWorkout;
      return userService.setUserSettings$(userID, { timeline: payload }).pipe(
        mergeMap((saved) => [userSettingsDocument(userID, saved), ...(isSame ? [] : reload())]),
        catchError(isSame ? () => EMPTY : handleServerError(strings.dialogs.errorSave)),
      );
    }),
  );

const photosEpic: Epic = (actions, _store, { PhotoService }) =>
  actions.pipe(
    ofType(timeline.getPhotoDay),
    exhaustRepeats(({ payload }) =>
      PhotoService.getStartEndList$(payload.userID, payload.date, payload.date).pipe(
        map(([day]) => timeline.savePhotoDay(payload, day ?? null)),
        catchFailure(),
      ),
    ),
  );

const screens: [{ type: string }, RouteName][] = [
  [timeline.openTimelineFilterScreen, RouteNames.TimelineFilter],
  [timeline.openTimelineFilterViewScreen, RouteNames.TimelineFilterView],
  [timeline.openTimelineFilterLocationsScreen, RouteNames.TimelineFilterLocations],
  [timeline.openTimelineFilterEventsScreen, RouteNames.TimelineFilterEvents],
  [timeline.openTimelineFilterAdditionalScreen, RouteNames.TimelineFilterAdditional],
  [timeline.openTimelineFilterMissedWorkoutsScreen, RouteNames.TimelineFilterMissedWorkouts],
];
const screensEpic = combineEpics(
  ...screens.map(
    ([open, route]): Epic =>
      (actions) =>
        actions.pipe(
          ofType(open.type),
          map(() => navigateTo(route)),
        ),
  ),
);

export const timelineEpics = combineEpics(loadEpic, refreshEpic, filterEpic, settingsEpic, photosEpic, screensEpic);
