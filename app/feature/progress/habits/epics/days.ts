import { mergeMap, type Observable } from 'rxjs';
import { setParams } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { ERRORS } from '@/core/requests/errorType';
import { ifConnected, isNotThere, startWithEndWith } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { showSummaryHabit } from '@/feature/progress/celebration/actions';
import {
  completeHabit,
  deleteDailyHabitItem,
  forgetHabitDays,
  getDailyItemHabitByID,
  habitFailed,
  previewHabitProgress,
  reverToScheduledHabit,
  storeHabitByID,
} from '@/feature/progress/habits/actions';
import { showSaveError } from '@/feature/progress/habits/epics/save';
import { getHabitDailyItem } from '@/feature/progress/habits/selectors';
import {
  HABIT_TYPES,
  type HabitDailyItem,
  type HabitStatus,
  type HabitStreakResult,
  STATUS,
} from '@/feature/progress/habits/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { isItem } from '@/feature/schedule/calendar/days';
import { readItem } from '@/feature/schedule/calendar/readItem';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const showProgress = startWithEndWith<Action>(previewHabitProgress(true), previewHabitProgress(false));

/**
 * Builds a habit's day from its calendar row and the list of habits. So a day that was never opened can be shown without a
 * connection.
 */
const findListedDay = (state: RootState, userID: number, id: number): HabitDailyItem | undefined => {
  const { data } = state.calendar;
  const day = [...data, ...state.xolThingsTodo.xolThingsTodoData].find(({ items }) =>
    items.some(isItem(id, CalendarItemType.Habit)),
  );
  const row = day?.items.find(isItem(id, CalendarItemType.Habit));
  if (!day || row?.type !== CalendarItemType.Habit) return undefined;
  const { title: name = '', detail } = row;
  const type = detail.type ?? HABIT_TYPES.customHabit;
  const habit = state.habit.plans.current.habits.find((one) => one.type === type && one.name === name);
  const status = row.status === STATUS.TRACKED ? STATUS.TRACKED : STATUS.SCHEDULED;
  return { id, userID, type, name, date: day.date, status, habit };
};

const getDailyItemHabitByIDEpic: Epic = (actions, { getState }, { habitsService }) =>
  actions.pipe(
    ofType(getDailyItemHabitByID),
    // After a change the day is requested again. That cancels an older request, whose response would undo the change on screen.
    switchPer(
      ({ payload }) => Number(payload.dailyItemID),
      (asked) => {
        const { userID, dailyItemID } = asked.payload;
        return readItem(
          asked,
          { id: dailyItemID, type: CalendarItemType.Habit },
          habitsService.getDailyItem$(userID, Number(dailyItemID)).pipe(untilUserSwitched(actions)),
          {
            held: getHabitDailyItem(getState(), dailyItemID),
            store: (item) => [storeHabitByID(dailyItemID, item)],
            fail: (error) => {
              const isUnread = error === ERRORS.CONNECTION_ERROR && !getHabitDailyItem(getState(), dailyItemID);
              const listed = isUnread && findListedDay(getState(), userID, Number(dailyItemID));
              if (listed) return [storeHabitByID(dailyItemID, listed)];
              return [habitFailed(dailyItemID, error), showInfo(strings.dialogs.errorRetrieve)];
            },
            progress: previewHabitProgress,
          },
        );
      },
    ),
  );

const deleteDailyHabitItemEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteDailyHabitItem),
    mergeMap(({ payload }) => {
      const { habitsService, QlUsage, User } = services;
      const state = getState();
      const userID = User.getClientContext(state);
      const id = Number(payload.dailyItemID);
      const item = { id, type: CalendarItemType.Habit };
      const seen = payload.seen ?? seenOf(state, item, getHabitDailyItem(state, id));
      const request = () => habitsService.deleteDailyItem$(id, userID, seen);
      return deleteOnServer(item, request, () => [
        ...closeScreenOf(id, [RouteNames.PreviewHabit], services),
        forgetHabitDays([id]),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.HABIT_DELETE, { isClient: User.isClient(getState()) }),
      ]).pipe(showProgress);
    }),
  );

/**
 * Stores the day's new status. If the server has given the day another id, the open screen of that day gets the new id, too.
 */
const goOnWith = (
  item: HabitDailyItem,
  id: number,
  status: HabitStatus,
  { NavigationService: { selectors } }: Services,
) => {
  // The day's screen may be behind another screen. So look for it in all routes.
  const isOpen = selectors.screenParams(RouteNames.PreviewHabit)()?.id === String(item.id);
  return [
    storeHabitByID(id, { ...item, id, status }),
    ...(isOpen && id !== item.id ? [setParams(RouteNames.PreviewHabit, { id: String(id), date: item.date })] : []),
    inPlace(getDailyItemHabitByID(item.userID, id)),
  ];
};

const setStatus = (
  dailyItemID: number,
  status: HabitStatus,
  { getState }: StoreHandle,
  services: Services,
  follow: (answer: HabitStreakResult, item?: HabitDailyItem) => Action[] = () => [],
): Observable<Action> => {
  const { habitsService, User } = services;
  return habitsService.setDailyItem$({ userID: User.getClientContext(getState()), dailyItemID, status }).pipe(
    mergeMap((answer) => {
      const item = getHabitDailyItem(getState(), dailyItemID);
      const { id } = answer;
      const next = id
        ? item && goOnWith(item, id, status, services)
        : closeScreenOf(dailyItemID, [RouteNames.PreviewHabit], services);
      const left = id === dailyItemID ? [] : [forgetHabitDays([dailyItemID])];
      return [...follow(answer, item), ...(next ?? []), ...left, refreshCalendar()];
    }),
    showSaveError(strings.dialogs.errorSave, (failure) => [
      ...(isNotThere(failure) ? [habitFailed(dailyItemID, ERRORS.ENTRY_DELETED)] : []),
      // Reload the calendar, because it may already show the day as done although the save has failed.
      refreshCalendar(),
    ]),
    showProgress,
    ifConnected,
  );
};

const completeHabitEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(completeHabit),
    mergeMap(({ payload }) => {
      const { QlUsage, User } = services;
      const userID = User.id(store.getState());
      return setStatus(Number(payload.dailyItemID), STATUS.TRACKED, store, services, (answer, item) => [
        // Skip the summary if another client was selected meanwhile, because it would seem to be about that client.
        ...(answer.id && User.id(store.getState()) === userID ? [showSummaryHabit(answer)] : []),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.HABIT_COMPLETE, {
          type: item?.type,
          customText: item?.type === HABIT_TYPES.customHabit ? item.name : '',
          programType: item?.habit?.fromProgram ? 'Master' : 'Custom',
          isAddon: item?.habit?.isAddon === true,
        }),
      ]);
    }),
  );

const reverToScheduledHabitEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(reverToScheduledHabit),
    mergeMap(({ payload }) => setStatus(Number(payload.dailyItemID), STATUS.SCHEDULED, store, services)),
  );

export const dayEpics = combineEpics(
  getDailyItemHabitByIDEpic,
  deleteDailyHabitItemEpic,
  completeHabitEpic,
  reverToScheduledHabitEpic,
  reloadEpic([RouteNames.PreviewHabit], ({ id }, state) => getDailyItemHabitByID(User.getClientContext(state), id)),
);
