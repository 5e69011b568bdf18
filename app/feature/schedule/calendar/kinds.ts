import { nutritionKind } from '@/feature/nutrition/mealTracker/calendarKind';
import { customFormKind } from '@/feature/people/customForm/calendarKind';
import { bodyStatKind } from '@/feature/progress/bodyStats/calendarKind';
import { fmsKind } from '@/feature/progress/fms/calendarKind';
import { habitKind } from '@/feature/progress/habits/calendarKind';
import { photoKind, reminderPhotoKind } from '@/feature/progress/photos/calendarKind';
import { appointmentKind } from '@/feature/schedule/appointments/calendarKind';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { cardioKind } from '@/feature/training/cardio/calendarKind';
import { workoutKind } from '@/feature/training/workoutTracker/calendarKind';

/** Appointments in the server's format. They are converted before they are stored. */
type SentAppointment = typeof CalendarItemType.AppointmentV2;

/** The functions for each type of calendar item. Each feature defines its own in `calendarKind.ts`. */
const kinds: { [Kind in Exclude<CalendarItemType, SentAppointment>]: CalendarKind<Kind> } = {
  [CalendarItemType.WorkoutRegular]: workoutKind,
  [CalendarItemType.WorkoutInterval]: workoutKind,
  [CalendarItemType.WorkoutCircuit]: workoutKind,
  [CalendarItemType.WorkoutVideo]: workoutKind,
  [CalendarItemType.Cardio]: cardioKind,
  [CalendarItemType.BodyStat]: bodyStatKind,
  [CalendarItemType.Fms]: fmsKind,
  [CalendarItemType.Photo]: photoKind,
  [CalendarItemType.ReminderPhoto]: reminderPhotoKind,
  [CalendarItemType.Habit]: habitKind,
  [CalendarItemType.Nutrition]: nutritionKind,
  [CalendarItemType.CustomForm]: customFormKind,
  [CalendarItemType.Appointment]: appointmentKind,
};

/** Returns `undefined` for an unknown type. Another version of the app may have stored days with such types. */
export const kindOf = (type: string) => (kinds as Partial<Record<string, CalendarKind>>)[type];
