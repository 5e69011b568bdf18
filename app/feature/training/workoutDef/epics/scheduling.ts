import {
  catchError,
  filter,
  from,
  map,
  mergeAll,
  mergeMap,
  type Observable,
  of,
  retry,
  throttleTime,
  throwError,
  toArray,
} from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo, openTab, replaceTo } from '@/common/navigation/actions';
import { rememberScreen } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getDailyWorkoutList } from '@/common/programs/actions';
import { workoutStatus } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, handleServerError, isConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { ChangedMeanwhile, isMaybeApplied, Superseded } from '@/core/server/failures';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { refreshCalendar, toggleIndicatorAction } from '@/feature/schedule/calendar/actions';
import type { CalendarDay } from '@/feature/schedule/calendar/types';
import type { PlannedDay } from '@/feature/training/programs/phases/types';
import {
  addAndFinishDailyWorkout,
  addDailyWorkout,
  addDailyWorkouts,
  openWorkoutVideo,
  quickStartDailyWorkout,
  replaceDailyWorkout,
  scheduleDailyWorkouts,
  scheduledWorkoutsLoading,
  showActivityIndicator,
} from '@/feature/training/workoutDef/actions';
import { getPlannedDays, getScheduledDates } from '@/feature/training/workoutDef/selectors';
import {
  deleteDailyWorkoutCalendar,
  getDailyWorkout,
  openDailyWorkout,
} from '@/feature/training/workoutTracker/actions';
import { type Created, isWorkoutOf } from '@/feature/training/workoutTracker/service';

const { errorAdd, errorNoConnection, errorSave } = strings.dialogs;
const withReason = (problem: string) => `${problem}. ${errorNoConnection}`;

const open = (id: number) => openDailyWorkout({ id, qlUsageInfo: { from: EVENT_FROM.CALENDAR } });

/**
 * Remembers the selected client and the current screen. The workout opens only if both are still the same when the
 * response arrives.
 */
const rememberView = (getState: () => RootState, services: Services) => {
  const userID = services.User.id(getState());
  const isThere = rememberScreen(services);
  const isInView = () => services.User.id(getState()) === userID;
  return { userID, isInView, isWaiting: () => isInView() && isThere() };
};

/**
 * Remembers the screen with the workout's template. The started workout replaces this screen only if the user is still
 * there when the response arrives.
 */
const rememberDef = (services: Services) => rememberScreen(services, RouteNames.WorkoutDef);
/**
 * Tells whether the screen with this workout's template is in front. Also true if the user has left the screen and
 * opened it again, because they are still waiting for the workout.
 */
const isDefInFront = ({ NavigationService: { selectors } }: Services, workoutID: number) =>
  selectors.currentScreenName() === RouteNames.WorkoutDef && selectors.currentScreenParams()?.workoutId === workoutID;

/** Finds the added workout on its day. A day can have the same planned workout only once. */
const lookOnDay = ({ calendarService }: Services, workoutID: number, date: string, userID: number): Lookup<number> => ({
  find$: () =>
    calendarService.getDay$(userID, date).pipe(map((day) => day?.items.find(isWorkoutOf(workoutID, false))?.id)),
});

const addDailyWorkoutEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addDailyWorkout),
    exhaustRepeats(
      ({ payload: { workoutID, date, closeForm, discardSchedule } }) => {
        const { calendarService, dailyWorkoutService } = services;
        const { userID, isInView, isWaiting } = rememberView(getState, services);
        const isInFront = () => isInView() && isDefInFront(services, workoutID);
        const look = lookOnDay(services, workoutID, date, userID);
        const show = (id: number, isDiscarded: boolean): Action[] => {
          if (!closeForm) return isWaiting() ? [open(id)] : [];
          const begin = replaceDailyWorkout({ id, autoStart: true, discardSchedule: isDiscarded });
          return isInFront() ? [begin, openTab('Calendar')] : [];
        };
        /**
         * Opens the added workout. With `isDiscarded`, the workout was added only to start it now. So it is deleted
         * instead if the user has left the screen meanwhile.
         */
        const follow = (id: number, isNew: boolean, isDiscarded = false): Action[] => {
          const planned = { id, userID, workoutID, date, status: workoutStatus.scheduled };
          if (isDiscarded && !isInFront()) return [deleteDailyWorkoutCalendar(id, planned)];
          return [...(isNew ? [refreshCalendar()] : []), ...(isInView() ? show(id, isDiscarded) : [])];
        };
        const add$ = (isDiscarded: boolean) =>
          dailyWorkoutService.add$(workoutID, date, userID, look).pipe(
            catchError((failure) => {
              if (!isDiscarded || isInFront() || !isMaybeApplied(failure)) throw failure;
              // Look for the workout on the server, which may have added it although the response got lost. The workout
              // then has to be deleted, because the user has left the screen.
              return look.find$(undefined).pipe(
                retry({ count: 3, delay: 3000 }),
                catchError(() => throwError(() => failure)),
                filter((id) => id !== undefined),
              );
            }),
            mergeMap((id) => follow(id, true, isDiscarded)),
          );
        // First check whether the day already has the workout. If it has, the workout must stay there even if the user
        // doesn't finish it. The same applies if the check fails.
        return calendarService.getDay$(userID, date).pipe(
          map((day) => day?.items.find(isWorkoutOf(workoutID, false))?.id ?? null),
          catchFailure(undefined),
          mergeMap((planned) => (planned ? follow(planned, false) : add$(discardSchedule && planned === null))),
          catchFailure(showInfo(withReason(errorSave))),
          startWithEndWith(showActivityIndicator(true, workoutID), showActivityIndicator(false, workoutID)),
        );
      },
      () => services.User.id(getState()),
    ),
  );

const addTo = (services: Services, workoutID: number, userID: number) => (date: string) =>
  services.dailyWorkoutService.add$(workoutID, date, userID, lookOnDay(services, workoutID, date, userID));

/**
 * Sends the requests and emits all responses as one list. By default, sends one request after the other, because the
 * server numbers the items of a day. If a sign-out cancels a request, emits nothing.
 */
const answersOf = <Answer>(requests: Observable<Answer>[], atOnce = 1) =>
  from(requests).pipe(
    mergeAll(atOnce),
    toArray(),
    filter((answers) => answers.length === requests.length),
  );

/** Adds the workout to the days on which nobody has planned it yet. */
const addWhereMissing = (services: Services, workoutID: number, dates: string[], userID: number) => {
  const inOrder = [...dates].sort();
  const [first, last] = [inOrder[0], inOrder.at(-1)];
  if (!first || !last) return of([]);
  return services.calendarService.getCalendarData$(userID, first, last).pipe(
    mergeMap(({ calendar }) => {
      const isFree = (date: string) =>
        !calendar.find((day) => day.date === date)?.items.some(isWorkoutOf(workoutID, false));
      return answersOf(dates.filter(isFree).map(addTo(services, workoutID, userID)));
    }),
  );
};

const addOnDays = (services: Services, workoutID: number, dates: string[], userID: number): Observable<Action> =>
  addWhereMissing(services, workoutID, dates, userID).pipe(
    map(() => {
      services.InfoBlock.showAddedBlock();
      return refreshCalendar();
    }),
    // Reload the calendar, because some of the days may have received the workout before the error.
    catchFailure<Action>(showInfo('', withReason(errorAdd)), refreshCalendar()),
    startWithEndWith(toggleIndicatorAction(true), toggleIndicatorAction(false)),
  );

const addDailyWorkoutsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addDailyWorkouts),
    exhaustRepeats(
      ({ payload: { workoutID, dates } }): Observable<Action> => {
        const today = getAPIFormattedDate();
        const [date] = dates;
        if (dates.length === 1 && date < today) return of(addAndFinishDailyWorkout({ workoutID, date }));
        if (dates.length === 1 && date === today) return of(addDailyWorkout(workoutID, date));
        return addOnDays(services, workoutID, dates, services.User.id(getState()));
      },
      () => services.User.id(getState()),
    ),
  );

/**
 * Adds a workout to a day and marks it as completed. If the client has already done the same workout on that day, the
 * day then contains it twice.
 */
const addAndFinishEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addAndFinishDailyWorkout),
    exhaustRepeats(
      ({ payload }) => {
        const { userID, isWaiting } = rememberView(getState, services);
        const done = { ...payload, userID, status: workoutStatus.tracked };
        const isSame = isWorkoutOf(payload.workoutID, true);
        const findAll = (day?: CalendarDay | null) => day?.items.filter(isSame).map(({ id }) => Number(id)) ?? [];
        const look: Lookup<Created, number[]> = {
          mark: findAll(getState().calendar.data.find(({ date }) => date === payload.date)),
          find$: (known) =>
            services.calendarService.getDay$(userID, payload.date).pipe(
              map((day) => findAll(day).filter((id) => !known.includes(id))),
              map((ids) => (ids.length ? { ids } : undefined)),
            ),
        };
        return services.dailyWorkoutService.create$([done], look).pipe(
          mergeMap(({ ids: [id] }) => [refreshCalendar(), ...(isWaiting() ? [open(id), openTab('Calendar')] : [])]),
          catchFailure<Action>(showInfo('', withReason(errorAdd))),
        );
      },
      () => services.User.id(getState()),
    ),
  );

const scheduleEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(scheduleDailyWorkouts),
    exhaustRepeats(({ payload: { workoutID, dates, seen, userID, planId } }) =>
      isConnected().pipe(
        mergeMap((connected): Observable<Action> => {
          if (!connected) return from([showInfo('', errorNoConnection), scheduledWorkoutsLoading(workoutID, false)]);
          const state = getState();
          const { enabledDates } = getScheduledDates(state, workoutID);
          const unpicked = seen.filter((date) => !dates.includes(date));
          const removed = getPlannedDays(state, workoutID).filter(({ date }) => unpicked.includes(date));
          const added = dates.filter((date) => !enabledDates.includes(date));
          const reload = [refreshCalendar(), getDailyWorkoutList(planId, workoutID)];
          /** Removes the workout from a day. If the client has done the workout meanwhile, keeps it and shows a message. */
          const remove = ({ id, date }: PlannedDay): Observable<Action[]> =>
            services.dailyWorkoutService.delete$({ id, userID, workoutID, date, status: 'scheduled' }, date).pipe(
              map(() => []),
              catchError((failure) => {
                if (failure instanceof ChangedMeanwhile) return of([showInfo('', strings.dialogs.changedMeanwhile)]);
                if (failure instanceof Superseded) return of([]);
                throw failure;
              }),
            );
          return answersOf(removed.map(remove), 4).pipe(
            mergeMap((results) =>
              addWhereMissing(services, workoutID, added, userID).pipe(
                mergeMap(() => {
                  const kept = results.flat();
                  if (!kept.length) services.InfoBlock.showDoneBlock();
                  return [...reload, ...kept.slice(0, 1)];
                }),
              ),
            ),
            // Reload, because some of the days may have changed before the error. The reload also hides the loading indicator.
            catchError(handleServerError(errorSave, reload)),
          );
        }),
      ),
    ),
  );

/**
 * Starts the workout of a group message. The server creates a copy of it for the user. If the response gets lost, the
 * app gets the id of this copy from the message.
 */
const quickStartEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(quickStartDailyWorkout),
    exhaustRepeats(
      ({ payload: { messageID, workoutID, closeForm } }) => {
        const { dailyWorkoutService, messengerService } = services;
        const { userID, isInView, isWaiting } = rememberView(getState, services);
        const isInFront = rememberDef(services);
        const date = getAPIFormattedDate();
        const look = {
          find$: () =>
            messengerService.getMessage(messageID).pipe(map((message) => message.workoutInfo?.dailyWorkoutID)),
        };
        return dailyWorkoutService.add$(workoutID, date, userID, look, messageID).pipe(
          mergeMap((id): Action[] => {
            if (!isInView()) return [];
            const begun = { id, messageID, discardSchedule: true };
            if (closeForm) return isInFront() ? [replaceDailyWorkout({ ...begun, autoStart: true })] : [];
            const qlUsageInfo = { from: EVENT_FROM.GROUP_MESSAGE, wod: true };
            return isWaiting() ? [openDailyWorkout({ ...begun, qlUsageInfo })] : [];
          }),
          catchFailure(showInfo(withReason(errorSave))),
          startWithEndWith(showActivityIndicator(true, workoutID), showActivityIndicator(false, workoutID)),
        );
      },
      () => services.User.id(getState()),
    ),
  );

const replaceEpic: Epic = (actions) =>
  actions.pipe(
    ofType(replaceDailyWorkout),
    mergeMap(({ payload: { id, autoStart, messageID, discardSchedule } }) => [
      replaceTo(
        RouteNames.WorkoutTracker,
        { workoutId: id, autoStartWorkout: autoStart, messageID, discardSchedule },
        `${id}_workoutTracker`,
      ),
      inPlace(getDailyWorkout(id, messageID)),
    ]),
  );

/** How long further presses are ignored, in milliseconds, because the player takes a moment to open. */
const OPENING = 1000;

const openVideoEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openWorkoutVideo),
    throttleTime(OPENING),
    map(({ payload }) =>
      navigateTo(RouteNames.WorkoutVideo, {
        ...payload,
        transition: { type: TRANSITION_TYPES.NONE, disableGesture: true },
      }),
    ),
  );

export const schedulingEpics = combineEpics(
  addDailyWorkoutEpic,
  addDailyWorkoutsEpic,
  addAndFinishEpic,
  scheduleEpic,
  quickStartEpic,
  replaceEpic,
  openVideoEpic,
);
