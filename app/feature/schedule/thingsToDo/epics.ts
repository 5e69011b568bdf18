import { EMPTY, map, merge, mergeMap, of, startWith, switchMap, take, takeUntil } from 'rxjs';
import { getProgramsAndPlansFromState } from '@/common/programs/selectors';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { calendarUpdated, clearData } from '@/core/appEvents/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { getDailyNutritionData } from '@/feature/progress/progressTiles/actions';
import { calendarUpdateByRange, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { type CalendarRange, IndicatorPosition } from '@/feature/schedule/calendar/types';
import {
  getThingsToDoAction,
  loadDay,
  setXolThingsTodo,
  toggleLoadingXolThingsToDo,
} from '@/feature/schedule/thingsToDo/actions';

/**
 * Loads the days around the day that the home screen shows, and reloads them together with the calendar. They can be outside of
 * the days that the calendar has loaded.
 */
export const getThingsToDoEpic: Epic = (actions, { getState }, { Calendar, calendarService, User }) =>
  actions.pipe(
    ofType(getThingsToDoAction),
    switchMap(({ payload: { userid, startDate, endDate } }) => {
      const load = () => {
        const state = getState();
        const clientID = User.id(state);
        const trainingPlanVisibleDay = Calendar.getTrainingPlanVisibleDay(state);
        return calendarService.getCalendarData$(userid, startDate, endDate).pipe(
          map(({ calendar }) => {
            const visible = Calendar.filterClientCalendar({
              calendar,
              allowAppointmentMove: User.isTrainer(state) && User.allowManageAppointment(state),
              trainingPlanVisibleDay,
              calendarVisibleType: Calendar.getCalendarVisibleType(trainingPlanVisibleDay),
              programsAndPlans: getProgramsAndPlansFromState(getState(), clientID),
              clientID,
            });
            const appointments = Calendar.convertCalendarAppointments(visible.appointments);
            return setXolThingsTodo(Calendar.combineCalendarItems(appointments, visible.calendar));
          }),
          catchFailure(),
          startWithEndWith<Action>(toggleLoadingXolThingsToDo(true), toggleLoadingXolThingsToDo(false)),
        );
      };
      return actions.pipe(
        ofType(refreshCalendar),
        startWith(null),
        switchMap(load),
        takeUntil(actions.pipe(ofType(clearData))),
        untilUserSwitched(actions),
      );
    }),
  );

/**
 * Extends the loaded part of the calendar up to this day, and then loads the nutrition data for the calendar's days.
 */
const loadDayEpic: Epic = (actions, { getState }, { Calendar }) =>
  actions.pipe(
    ofType(loadDay),
    mergeMap(({ payload: { date } }) => {
      const { startDate, endDate } = getState().calendar;
      if (startDate && startDate <= date && date <= endDate) return EMPTY;
      // Also load some weeks beyond this day, so that the next days that the user opens need no request.
      const growBy = (range: CalendarRange) => ({
        startDate: date < range.startDate ? Calendar.getEarlierDate(date) : range.startDate,
        endDate: date > range.endDate ? Calendar.getLaterDate(date) : range.endDate,
      });
      const grown = growBy(startDate ? { startDate, endDate } : Calendar.getDateRange());
      // The range is limited to one year. If it gets longer, drop the days on the other side of today.
      const range = Calendar.isRangeWithinYear(grown.startDate, grown.endDate)
        ? grown
        : growBy(Calendar.getDateRange());
      return merge(
        of(calendarUpdateByRange({ ...range, indicatorPosition: IndicatorPosition.Center })),
        actions.pipe(
          ofType(calendarUpdated),
          take(1),
          map(() => getDailyNutritionData()),
        ),
      );
    }),
  );

/**
 * Loads the home screen's day again if a reload has removed it from the calendar. This happens if the reload started
 * before `loadDay` and ended after it.
 */
const keepShownDayEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(calendarUpdated),
    mergeMap(() => {
      const { calendar, xolThingsTodo } = getState();
      const { day } = xolThingsTodo;
      return day && !(calendar.startDate <= day && day <= calendar.endDate) ? [loadDay(day)] : [];
    }),
  );

export const thingsToDoEpics = combineEpics(getThingsToDoEpic, loadDayEpic, keepShownDayEpic);
