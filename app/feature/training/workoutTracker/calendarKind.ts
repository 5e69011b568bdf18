/*
 * Defines how a workout looks in the calendar and what can be done with it. The functions for
 * opening, completing, moving and removing only return an action and don't dispatch it.
 */
import * as User from '@/common/user/selectors';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { getTrainingDeleteOptions } from '@/feature/schedule/calendar/rights';
import { formatResults, isPlanned, withIcon } from '@/feature/schedule/calendar/rows/subtitles';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { CalendarItemSources, type WorkoutKind } from '@/feature/schedule/calendar/types';
import {
  deleteDailyWorkoutCalendar,
  moveDailyWorkout,
  openDailyWorkout,
  setStatusDailyWorkout,
} from '@/feature/training/workoutTracker/actions';
import { getSeen } from '@/feature/training/workoutTracker/getSeen';

const texts = strings.calendar;

export const workoutKind: CalendarKind<WorkoutKind> = {
  label: strings.thingsToDo.workout,
  status: calendarImages.workout,
  getTarget: () => calendarImages.targetIcons.workout,
  getSubtitle(item) {
    const { type, detail } = item;
    if (isPlanned(item)) return [texts.planned[type]];
    // Without a rating, or with 0, the list of additions is empty and only the results are
    // formatted.
    return formatResults(item, detail.rpe ? [withIcon('rpe', texts.rpe(detail.rpe))] : []);
  },
  // Only the client's list of things to do is reported as its own source. Every other `from`
  // counts as the calendar.
  open: ({ id }, from) =>
    openDailyWorkout({
      id,
      qlUsageInfo: {
        from: from === CalendarItemSources.CLIENT_THINGS_TODO ? EVENT_FROM.THINGS_TO_DO : EVENT_FROM.CALENDAR,
      },
    }),
  complete: ({ id }) => setStatusDailyWorkout({ id, status: 'tracked' }),
  move: moveDailyWorkout,
  // The id can be a string, so it is converted for the lookup. With the workout as the user has
  // seen it, the deletion can be refused if the server has other results.
  remove: ({ id }, _from, state) =>
    deleteDailyWorkoutCalendar(id, getSeen(state, Number(id), User.getClientContext(state))),
  getDeleteOptions: getTrainingDeleteOptions,
};
