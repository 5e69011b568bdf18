import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/** Tells whether a calendar item is this activity and is still planned. At most one item of a day is. */
export const isPlannedActivity = (exerciseID: number) => (item: CalendarItem) =>
  item.type === CalendarItemType.Cardio && item.status === 'scheduled' && item.detail.exerciseID === exerciseID;
