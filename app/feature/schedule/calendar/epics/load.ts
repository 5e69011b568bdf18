import { EMPTY, filter, map, mergeMap, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { getProgramsAndPlansFromState } from '@/common/programs/selectors';
import type { ProgramsAndPlans } from '@/common/programs/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { calendarUpdated } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { reloadOpenScreens } from '@/core/requests/actions';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, checkConnectionBefore, startWithEndWith } from '@/core/requests/helpers';
import { findRecent } from '@/core/requests/recent';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { type ActionStream, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { appointmentsData } from '@/feature/schedule/appointments/actions';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { ALL_EVENT_CATEGORY_FILTER, EVENT_CATEGORY_FILTER } from '@/feature/schedule/appointments/types';
import {
  calendarData,
  calendarLoadFailed,
  calendarUpdateByRange,
  getFitnessCalendar,
  refreshCalendar,
  refreshCalendarTap,
  refreshDownCalendar,
  refreshUpCalendar,
  toggleIndicatorAction,
  toggleIndicatorDown,
  toggleIndicatorUp,
} from '@/feature/schedule/calendar/actions';
import { withLocalAppointments } from '@/feature/schedule/calendar/days';
import { changesMissingIn, nextLoadNumber } from '@/feature/schedule/calendar/shownChanges';
import {
  type CalendarDay,
  type CalendarItem,
  type CalendarRange,
  CalendarVisibleType,
  IndicatorPosition,
} from '@/feature/schedule/calendar/types';
import { startCalendarSync } from '@/feature/schedule/calendarSync/actions';
import { settingsSetupComplete } from '@/feature/signIn/loginSequence/actions';
import {
  userProgramsStoreList,
  userProgramsStoreStatus,
  userTrainingPlanStoreByUserID,
  userTrainingPlanStoreByUserProgramID,
} from '@/feature/training/programs/actions';
import { getProgramsAndPlans$ } from '@/feature/training/programs/loadPrograms';
import { network } from '@/platform/network/network';

const indicators = {
  [IndicatorPosition.Center]: toggleIndicatorAction,
  [IndicatorPosition.Up]: toggleIndicatorUp,
  [IndicatorPosition.Down]: toggleIndicatorDown,
};

type RangeToLoad = CalendarRange & { indicatorPosition: IndicatorPosition };

/** The load whose response was shown last. */
let shown = { turn: 0, startDate: '', endDate: '' };

/**
 * Runs a load of the calendar until another user is selected. If the response of a newer load is already on screen, ignores this
 * one, and loads the days again that the newer response doesn't have.
 */
const load = <Answer>(
  answer$: Observable<Answer>,
  { startDate, endDate, indicatorPosition }: RangeToLoad,
  userID: number,
  actions: ActionStream,
  read: (answer: Answer) => { days: CalendarDay[]; before?: Action[] },
): Observable<Action> => {
  const indicator = indicators[indicatorPosition];
  const turn = nextLoadNumber();
  return answer$.pipe(
    mergeMap((answer): Action[] => {
      if (turn < shown.turn) {
        const isCovered = shown.startDate <= startDate && endDate <= shown.endDate;
        return isCovered ? [] : [calendarUpdateByRange({ startDate, endDate, indicatorPosition })];
      }
      shown = { turn, startDate, endDate };
      const { days, before = [] } = read(answer);
      return [
        ...before,
        calendarData(days, startDate, endDate, userID),
        // Repeat these changes before `calendarUpdated`, because the reminders and widgets then read the days.
        ...changesMissingIn(turn),
        calendarUpdated(),
        startCalendarSync(),
      ];
    }),
    // Without a connection, the calendar is reloaded as soon as the connection is back.
    answerFailure((failure) =>
      turn > shown.turn && network.isConnected() && !isRefusal(failure) ? [calendarLoadFailed()] : [],
    ),
    startWithEndWith(indicator(true), indicator(false)),
    // The reducer hides the indicators when another user is selected.
    untilUserSwitched(actions),
  );
};

/**
 * Updates the times of the stored appointments, too. Without a connection, appointments open from the store and would
 * show their old times.
 */
const updateStored = (appointments: CalendarItem<'appointment'>[], state: RootState): Action[] => {
  const moved = appointments.flatMap(({ id, detail: { startDate, startDateUtc, endDate } }) => {
    const held = getApptById(state, id);
    const isSame = !held || (held.startDate === startDate && (!endDate || held.endDate === endDate));
    return isSame ? [] : [[id, { ...held, startDate, startDateUtc, endDate: endDate || held.endDate }]];
  });
  return moved.length ? [appointmentsData(Object.fromEntries(moved))] : [];
};

export const getFitnessCalendarEpic: Epic = (actions, { getState }, { Calendar, calendarService, User }) =>
  actions.pipe(
    ofType(getFitnessCalendar),
    mergeMap(({ payload }) => {
      const { startDate, endDate, programsAndPlans } = payload;
      const state = getState();
      const clientID = User.id(state);
      const trainingPlanVisibleDay = Calendar.getTrainingPlanVisibleDay(state);
      return load(
        calendarService.getCalendarData$(clientID, startDate, endDate),
        payload,
        clientID,
        actions,
        ({ calendar }) => {
          const visible = Calendar.filterClientCalendar({
            calendar,
            allowAppointmentMove: User.isTrainer(state) && User.allowManageAppointment(state),
            trainingPlanVisibleDay,
            calendarVisibleType: Calendar.getCalendarVisibleType(trainingPlanVisibleDay),
            programsAndPlans,
            clientID,
          });
          const appointments = Calendar.convertCalendarAppointments(visible.appointments);
          return {
            before: updateStored(visible.appointments, getState()),
            days: Calendar.combineCalendarItems(appointments, visible.calendar),
          };
        },
      );
    }),
  );

/** Loads the appointments of a trainer who isn't working in a client's account. */
export const getAppointmentCalendar$ = (
  actions: ActionStream,
  { getState }: StoreHandle,
  { appointmentsService, Calendar, Group, User }: Services,
  userID: number,
  range: RangeToLoad,
) => {
  const state = getState();
  const categories = Group.isExternalBookingEnabled(state) ? ALL_EVENT_CATEGORY_FILTER : EVENT_CATEGORY_FILTER;
  return load(
    appointmentsService.getCalendarData$(userID, range.startDate, range.endDate, categories),
    range,
    userID,
    actions,
    ({ appointments }) => ({
      before: [appointmentsData(Object.fromEntries(appointments.map((one) => [one.id, one])))],
      days: Calendar.convertAppointments(appointments, User.allowManageAppointment(state)),
    }),
  );
};

export const calendarUpdateByRangeEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(calendarUpdateByRange),
    mergeMap(({ payload: { isFullRefresh, ...range } }): Observable<Action> => {
      const { Calendar, User } = services;
      const state = store.getState();
      const userID = User.id(state);
      if (!Calendar.isRangeWithinYear(range.startDate, range.endDate)) return EMPTY;
      if (!User.isClientSession(state)) return getAppointmentCalendar$(actions, store, services, userID, range);

      const getCalendar = (programsAndPlans: ProgramsAndPlans) => getFitnessCalendar({ ...range, programsAndPlans });
      const visibleType = Calendar.getCalendarVisibleType(Calendar.getTrainingPlanVisibleDay(state));
      if (!isFullRefresh || visibleType !== CalendarVisibleType.FollowTrainingPhase) {
        return of(getCalendar(getProgramsAndPlansFromState(state, userID)));
      }
      return getProgramsAndPlans$(store, services).pipe(
        filter(() => User.id(store.getState()) === userID),
        mergeMap((loaded): Action[] => {
          // Without the programs the calendar isn't loaded, so repeat this later.
          if (!loaded) return network.isConnected() ? [calendarLoadFailed()] : [];
          return [
            userProgramsStoreList(userID, loaded.programs ?? []),
            userProgramsStoreStatus(userID, configFetchStatus(Status.Success)),
            userTrainingPlanStoreByUserID(loaded.tpsByUserID),
            userTrainingPlanStoreByUserProgramID(loaded.tpsbyUserProgramID),
            getCalendar(loaded),
          ];
        }),
      );
    }),
  );

/** Returns the days to reload: those on screen. If time has passed since the last load, this range moves forward. */
const currentRange = ({ calendar: { startDate, endDate } }: RootState, { Calendar }: Services): CalendarRange =>
  endDate && Calendar.isRangeWithinYear(startDate, endDate)
    ? Calendar.moveRangeOn({ startDate, endDate })
    : Calendar.getDateRange();

const { Center, Up, Down } = IndicatorPosition;

/**
 * Moves the stored appointments to their local times after a change of time zone. Otherwise they would be wrong until the
 * calendar is loaded.
 */
export const followTimeZoneEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    filter(({ payload }) => !payload.nextAppState),
    mergeMap(() => {
      const { data, startDate, endDate } = getState().calendar;
      const days = withLocalAppointments(data);
      return days === data ? [] : [calendarData(days, startDate, endDate)];
    }),
  );

export const initCalendarDataEpic: Epic = (actions, _store, { Calendar }) =>
  actions.pipe(
    ofType(settingsSetupComplete),
    map(() => calendarUpdateByRange({ ...Calendar.getDateRange(), indicatorPosition: Center, isFullRefresh: true })),
  );

/**
 * Tells whether earlier or later days are being loaded. Then no other days are requested, because each response replaces all
 * days on screen.
 */
const isGrowing = ({ calendar }: RootState) => calendar.isLoadingUp || calendar.isLoadingDown;

export const refreshDownEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(refreshDownCalendar),
    filter(() => !isGrowing(getState())),
    map(() => {
      const { startDate, endDate } = currentRange(getState(), services);
      const later = services.Calendar.getLaterDate(endDate);
      return calendarUpdateByRange({ startDate, endDate: later, indicatorPosition: Down });
    }),
  );

export const refreshUpEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(refreshUpCalendar),
    filter(() => !isGrowing(getState())),
    map(() => {
      const { startDate, endDate } = currentRange(getState(), services);
      const earlier = services.Calendar.getEarlierDate(startDate);
      return calendarUpdateByRange({ startDate: earlier, endDate, indicatorPosition: Up });
    }),
  );

/**
 * Reloads all days on screen, and those that are being added at either end. Without the added days, this response would remove
 * them again.
 */
export const refreshCalendarEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(refreshCalendar),
    map(() => {
      const { isLoadingUp, isLoadingDown } = getState().calendar;
      const { startDate, endDate } = currentRange(getState(), services);
      return calendarUpdateByRange({
        startDate: isLoadingUp ? services.Calendar.getEarlierDate(startDate) : startDate,
        endDate: isLoadingDown ? services.Calendar.getLaterDate(endDate) : endDate,
        indicatorPosition: Center,
        isFullRefresh: true,
      });
    }),
  );

/**
 * Repeats a load that failed with a server error or without a response, as soon as the user opens another screen or tab.
 * Otherwise the calendar and the home screen could show the data from before a change for hours.
 */
export const repeatFailedLoadEpic: Epic = (actions, _store, { NavigationService: { selectors, whenOpen$ } }) =>
  actions.pipe(
    ofType(calendarLoadFailed),
    switchMap(() => {
      const place = selectors.placeInFront();
      return whenOpen$(() => selectors.placeInFront() !== place).pipe(takeUntil(actions.pipe(ofType(calendarUpdated))));
    }),
    map(() => refreshCalendar()),
  );

export const updateByTap: Epic = (actions) =>
  actions.pipe(
    ofType(refreshCalendarTap),
    checkConnectionBefore(() => of(refreshCalendar())),
  );

/**
 * Reloads the calendar together with the open screens. Does nothing when the user returns to the app, because the calendar is
 * then reloaded anyway.
 */
export const reloadCalendarEpic: Epic = (actions) =>
  actions.pipe(
    ofType(reloadOpenScreens),
    filter(({ payload }) => !payload.isReturn),
    map(() => refreshCalendar()),
  );

/**
 * Shows the days of the newly selected user. If none are stored, the calendar is empty until the response, so that it never
 * shows another user's days. A trainer who returns from a client's account sees their own days again.
 */
export const followSessionEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(saveSessionUser),
    mergeMap(() => {
      const state = getState();
      const userID = User.id(state);
      const seen = findRecent(state.calendar.recent, String(userID));
      // Convert the appointments to the current time zone, because it may have changed since these days were loaded.
      const days = seen
        ? calendarData(withLocalAppointments(seen.data), seen.startDate, seen.endDate, userID)
        : calendarData([], '', '');
      return [days, refreshCalendar()];
    }),
  );
