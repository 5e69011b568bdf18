import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/** Is it this activity, and still to be done? A day has it once. */
export const isPlannedActivity = (exerciseID: number) => (item: CalendarItem) =>
  item.type === CalendarItemType.Cardio && item.status === 'scheduled' && item.detail.exerciseID === exerciseID;
