import { concatMap, debounceTime, defer, EMPTY, map, mergeMap, startWith, switchMap, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { whileThere } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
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
import { generateMonthsFromStartEnd, setMonthsInProgress, splitItemsIntoKeys } from '@/feature/progress/habits/months';
import { getHabitCalendarState } from '@/feature/progress/habits/selectors';
import type { HabitDays } from '@/feature/progress/habits/types';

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

const openProgressCalendarForHabitEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(openProgressCalendarForHabit),
    switchMap(({ payload: { habitId, date } }) =>
      services.habitsService.get$(habitId).pipe(
        whileThere(services),
        map((habit) => openProgressCalendar({ ...habit, date, habit })),
        catchFailure(),
        whileInView(actions),
        startWithEndWith(previewHabitProgress(true), previewHabitProgress(false)),
      ),
    ),
  );

/**
 * Loads the months that the user comes to rest at, one request after another. What was paged to during a request has its
 * turn after it, unless it has been passed by then. Another habit or another user ends it all.
 */
const getHabitCalendarByStartEndDateEpic: Epic = (actions, { getState }, { habitsService, User }) => {
  const load = (range: HabitDays) => {
    const loaded = getHabitCalendarState(getState());
    if (generateMonthsFromStartEnd(range).every((month) => month in loaded)) return EMPTY;
    const { userID = User.getClientContext(getState()) } = range;
    return habitsService.getDailyItemList$({ ...range, userID }).pipe(
      map((items) => habitCalendarUpdate(splitItemsIntoKeys(range, items))),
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
      let shown: HabitDays;
      return actions.pipe(
        ofType(getHabitCalendarByStartDate),
        tap(({ payload }) => {
          shown = payload;
        }),
        debounceTime(500),
        concatMap(() => defer(() => load(shown))),
      );
    }),
  );
};

export const progressEpics = combineEpics(
  openProgressCalendarEpic,
  openProgressCalendarForHabitEpic,
  getHabitCalendarByStartEndDateEpic,
);
