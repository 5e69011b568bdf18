import type { Action } from '@/core/store/action';
import { getClickAction } from '@/feature/calendar/getClickAction';
import { CalendarItemType } from '@/feature/calendar/types';
import { changeStatus } from '@/feature/cardio/actions';
import { completeHabit } from '@/feature/habits/actions';
import { setStatusDailyWorkout } from '@/feature/workoutTracker/actions';

/** What is done by filling something in is opened for it. */
export const getCompleteAction = (type: string, id: number | string, date: string): Action => {
  switch (type) {
    case CalendarItemType.WorkoutRegular:
    case CalendarItemType.WorkoutCircuit:
    case CalendarItemType.WorkoutInterval:
    case CalendarItemType.WorkoutVideo:
      return setStatusDailyWorkout({ id, status: 'tracked' });
    case CalendarItemType.Cardio:
      return changeStatus(id, { status: 'tracked' });
    case CalendarItemType.Habit:
      return completeHabit(id);
    default:
      return getClickAction(type, String(id), date, false, false);
  }
};
