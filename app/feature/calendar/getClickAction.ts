import { dayjs } from '@/common/dates/dayjs';
import { NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { EVENT_FROM } from '@/core/usage/types';
import { menuOpen } from '@/feature/addMenu/actions';
import { openBasicMemberAppointment, openCalendarAppointment } from '@/feature/appointments/actions';
import { openBodyStats } from '@/feature/bodyStats/actions';
import { CalendarItemType } from '@/feature/calendar/types';
import { openCardio } from '@/feature/cardio/actions';
import { openDailyCustomForm } from '@/feature/customForm/actions';
import { CustomFormSources } from '@/feature/customForm/types';
import { openFMS } from '@/feature/fms/actions';
import { openPreviewHabit } from '@/feature/habits/actions';
import { openNutrition } from '@/feature/mealTracker/actions';
import { openPhoto } from '@/feature/photos/actions';
import { openDailyWorkout } from '@/feature/workoutTracker/actions';

const DATE_FORMAT = 'YYYY-MM-DD';
const HEADER = 'header';

/** The id of a day's header is the day. */
const dayOf = (headerId: string) => dayjs(headerId, 'YYYYMMDD').format(DATE_FORMAT);

/** What a tap on an item of the calendar, or of the things to do, leads to. */
export const getClickAction = (
  type: string,
  id: string,
  date: string,
  isThingToDo: boolean,
  isBasicMember: boolean,
): Action => {
  const nothing = (message: string) => ({ ...NO_OP, meta: { type, id, date, message } });
  if (type === CalendarItemType.Appointment) return openCalendarAppointment(id, date);
  if (isBasicMember) {
    return type === HEADER ? openBasicMemberAppointment(dayOf(id)) : nothing('Basic member can only open appointments');
  }
  switch (type) {
    case HEADER:
      return menuOpen([dayOf(id)]);
    case CalendarItemType.BodyStat:
      return openBodyStats(id, date);
    case CalendarItemType.Fms:
      return openFMS(id, date);
    case CalendarItemType.WorkoutRegular:
    case CalendarItemType.WorkoutCircuit:
    case CalendarItemType.WorkoutInterval:
    case CalendarItemType.WorkoutVideo:
      return openDailyWorkout({
        id,
        qlUsageInfo: { from: isThingToDo ? EVENT_FROM.THINGS_TO_DO : EVENT_FROM.CALENDAR },
      });
    case CalendarItemType.Nutrition:
      return openNutrition({ id, date, openVertical: true });
    case CalendarItemType.Cardio:
      return openCardio(id, date);
    case CalendarItemType.Photo:
    case CalendarItemType.ReminderPhoto:
      return openPhoto(id, date, type);
    case CalendarItemType.Habit:
      return openPreviewHabit(id, date);
    case CalendarItemType.CustomForm: {
      const { ClientCalendar, ClientThingsTodo } = CustomFormSources;
      return openDailyCustomForm(id, date, isThingToDo ? ClientThingsTodo : ClientCalendar);
    }
    default:
      return nothing(`No click handler for ${type} in calendar`);
  }
};
