import type { UnitsRecord } from '@/common/units/types';
import { strings } from '@/core/strings/strings';
import { EVENT_CATEGORY } from '@/feature/appointments/types';
import { calendarImages } from '@/feature/calendar/images';
import type { SubtitleSegment } from '@/feature/calendar/rows/types';
import { type CalendarDay, type CalendarItem, CalendarItemType, type WorkoutKind } from '@/feature/calendar/types';
import {
  buildDistance,
  buildTime,
  cardioStats,
  formatUnitsByExercise,
  getTargetDetailData,
} from '@/feature/cardio/cardioTexts';
import { prepareSource } from '@/ui/image/prepareSource';

const texts = strings.calendar;
const kinds = strings.thingsToDo;

const labels: Record<string, string | undefined> = {
  [CalendarItemType.WorkoutRegular]: kinds.workout,
  [CalendarItemType.WorkoutInterval]: kinds.workout,
  [CalendarItemType.WorkoutCircuit]: kinds.workout,
  [CalendarItemType.WorkoutVideo]: kinds.workout,
  [CalendarItemType.Cardio]: kinds.activity,
  [CalendarItemType.Photo]: kinds.photo,
  [CalendarItemType.ReminderPhoto]: kinds.photo,
  [CalendarItemType.BodyStat]: kinds.bodyStats,
  [CalendarItemType.Nutrition]: kinds.nutrition,
  [CalendarItemType.Habit]: kinds.habit,
  [CalendarItemType.Fms]: kinds.fms,
  [CalendarItemType.CustomForm]: kinds.customForm,
  [EVENT_CATEGORY.APPOINTMENT]: kinds.appointment,
  [EVENT_CATEGORY.CLASS]: kinds.class,
};

/** What kind of thing an item is, in a word. An appointment that names its category goes by that alone. */
export const getLabel = ({ type, detail }: { type: string; detail?: object }) => {
  const booked = type === CalendarItemType.Appointment && detail && 'eventCategory' in detail;
  return labels[booked ? String(detail.eventCategory) : type];
};

const getTitle = (item: CalendarItem) => item.title || getLabel(item) || '';

const withIcon = (icon: keyof typeof calendarImages.subtitleElements, text: string): SubtitleSegment => ({
  imageProps: prepareSource({ source: calendarImages.subtitleElements[icon], resizeMode: 'contain' }),
  text,
});

const getStats = (item: CalendarItem<WorkoutKind | 'cardio'>, units: UnitsRecord): SubtitleSegment[] => {
  const stats: SubtitleSegment[] = [texts.completed];
  if (item.type === CalendarItemType.Cardio) {
    const detail = cardioStats(item.detail, units);
    const distance = buildDistance(detail, formatUnitsByExercise(units, detail.exerciseID));
    const time = buildTime(detail);
    if (distance) stats.push(withIcon('distance', distance.value));
    if (time) stats.push(withIcon('time', time.value));
  } else if (item.detail.rpe) {
    stats.push(withIcon('rpe', texts.rpe(item.detail.rpe)));
  }
  if (item.numberOfComments) stats.push(withIcon('comments', String(item.numberOfComments)));
  return stats;
};

const getCardioTarget = ({ detail }: CalendarItem<'cardio'>, { unitDistance }: UnitsRecord) => {
  const { targetDetail: target, exerciseID } = detail;
  if (!target) return texts.planned.cardio;
  const title = getTargetDetailData({ stats: target, unitDistance, exerciseID }).title || texts.planned.cardio || '';
  const base = target.zone ? texts.inZone(title, target.zone) : title;
  return target.text || base.endsWith('.') ? base : `${base}.`;
};

const getNutrition = ({ detail }: CalendarItem<'nutrition'>) => {
  const { calories = 0, proteinGrams = 0, carbsGrams = 0, fatGrams = 0 } = detail;
  const [first, ...macros] = [calories, proteinGrams, carbsGrams, fatGrams].map(Math.round);
  const isTracked = [calories, proteinGrams, carbsGrams, fatGrams].some((amount) => amount > 0);
  return isTracked ? [texts.nutrition(first, macros[0], macros[1], macros[2])] : [];
};

/** The line below an item's title: what there is to do, or how it went. */
export const getSubtitle = (item: CalendarItem, units: UnitsRecord): SubtitleSegment[] => {
  const isDone = item.status !== 'scheduled';
  switch (item.type) {
    case CalendarItemType.BodyStat:
    case CalendarItemType.Fms:
    case CalendarItemType.Photo:
    case CalendarItemType.ReminderPhoto:
    case CalendarItemType.Habit:
      return [];
    case CalendarItemType.Nutrition:
      return getNutrition(item);
    case CalendarItemType.WorkoutRegular:
    case CalendarItemType.WorkoutInterval:
    case CalendarItemType.WorkoutCircuit:
    case CalendarItemType.WorkoutVideo:
      return isDone ? getStats(item, units) : [texts.planned[item.type] ?? ''];
    case CalendarItemType.Cardio:
      return isDone ? getStats(item, units) : [getCardioTarget(item, units) ?? ''];
    default:
      return [isDone ? texts.completed : (texts.planned[item.type] ?? '')];
  }
};

/** How items are told of in the calendar, and on the cards of the dashboards. */
export const calendarTextBuilder = { title: getTitle, subtitle: getSubtitle, label: getLabel };

/** What the calendar says of a day's meals. */
export const getNutritionTitleFromCalendar = (days: readonly CalendarDay[], date: string) =>
  days.find((day) => day.date === date)?.items.find(({ type }) => type === CalendarItemType.Nutrition)?.title ??
  strings.goals.dailyNutrition.isEmpty;
