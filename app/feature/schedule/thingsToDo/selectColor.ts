import { colors } from '@/common/theme/colors';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { CALENDAR_CATEGORY_COLORS, type CategoryColors } from '@/feature/schedule/thingsToDo/components/card/colors';

const { appointments, bodyStats, cardio, customForm, fms, habits, nutrition, photos, workouts } =
  CALENDAR_CATEGORY_COLORS;
const unknown: CategoryColors = { primary: colors.neutral[500], secondary: colors.neutral[200] };

const byType: Partial<Record<string, CategoryColors>> = {
  ...Object.fromEntries(WORKOUT_KINDS.map((kind) => [kind, workouts])),
  [CalendarItemType.Appointment]: appointments,
  [CalendarItemType.AppointmentV2]: appointments,
  [CalendarItemType.Cardio]: cardio,
  [CalendarItemType.BodyStat]: bodyStats,
  [CalendarItemType.Photo]: photos,
  [CalendarItemType.ReminderPhoto]: photos,
  [CalendarItemType.Fms]: fms,
  [CalendarItemType.Habit]: habits,
  [CalendarItemType.CustomForm]: customForm,
  [CalendarItemType.Nutrition]: nutrition,
};

/** Returns the colours of an item's category. */
export const selectColor = (type: string) => byType[type] ?? unknown;
