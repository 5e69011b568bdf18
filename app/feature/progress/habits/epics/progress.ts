import {
  catchError,
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  map,
  mergeMap,
  of,
  startWith,
  switchMap,
  throwError,
} from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  getHabitCalendarByStartDate,
  habitCalendarInProgressUpdate,
  habitCalendarUpdate,
  openProgressCalendar,
  openProgressCalendarForHabit,
  previewHabitProgress,
  resetHabitCalendar,
} from '@/feature/progress/habits/actions';
import {
  generateMonthsFromStartEnd,
  habitKey,
  setMonthsInProgress,
  splitItemsIntoKeys,
} from '@/feature/progress/habits/months';
import { selectCurrentHabitByID } from '@/feature/progress/habits/selectors';

const openProgressCalendarEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openProgressCalendar),
    mergeMap(({ payload: { dailyItem } }) => {
      const { habit, date, type, name, userID } = dailyItem;
      const { id, customTypeID } = habit ?? dailyItem;
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      return [
        resetHabitCalendar(),
        navigateTo(RouteNames.ProgressCalendar, { date, type, name, customTypeID, id, habit, userID, transition }),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.HABIT_OPEN_CALENDAR, { habitName: name, habitType: type, habitID: id }),
      ];
    }),
  );

const openProgressCalendarForHabitEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openProgressCalendarForHabit),
    switchMap(({ payload: { habitId, date } }) =>
      services.habitsService.get$(habitId).pipe(
        catchError((failure) => {
          const known = selectCurrentHabitByID(getState(), habitId);
          return known && !isFinalRefusal(failure) ? of(known) : throwError(() => failure);
        }),
        untilScreenLeft(services),
        map((habit) => openProgressCalendar({ ...habit, date, habit })),
        catchFailure(),
        untilUserSwitched(actions),
        startWithEndWith(previewHabitProgress(true), previewHabitProgress(false)),
      ),
    ),
  );

/**
 * Loads the months that the calendar shows, as soon as the user has stopped paging. Requests run one after another, and each
 * month is loaded only once until the calendar is opened again. Opening another habit or selecting another user cancels all
 * requests.
 */
const getHabitCalendarByStartEndDateEpic: Epic = (actions, { getState }, { habitsService }) => {
  const load = (loaded: Set<string>) => {
    const range = getState().habit.calendar.shown;
    const months = range ? generateMonthsFromStartEnd(range) : [];
    if (!range || months.every((month) => loaded.has(month))) return EMPTY;
    return habitsService.getDailyItemList$(range).pipe(
      map((items) => {
        for (const month of months) loaded.add(month);
        return habitCalendarUpdate(habitKey(range), splitItemsIntoKeys(range, items));
      }),
      catchFailure(),
      startWithEndWith(
        habitCalendarInProgressUpdate(setMonthsInProgress(range, true)),
        habitCalendarInProgressUpdate(setMonthsInProgress(range, false)),
      ),
    );
  };
  return actions.pipe(
    ofType(resetHabitCalendar, saveSessionUser),
    startWith(undefined),
    switchMap(() => {
      const loaded = new Set<string>();
      return actions.pipe(
        ofType(getHabitCalendarByStartDate),
        debounceTime(500),
        concatMap(() => defer(() => load(loaded))),
      );
    }),
  );
};

export const progressEpics = combineEpics(
  openProgressCalendarEpic,
  openProgressCalendarForHabitEpic,
  getHabitCalendarByStartEndDateEpic,
  reloadEpic([RouteNames.ProgressCalendar], (_, { habit: { calendar } }) =>
    calendar.shown ? [resetHabitCalendar(), getHabitCalendarByStartDate(calendar.shown)] : [],
  ),
);
