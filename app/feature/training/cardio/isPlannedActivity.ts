import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/**
 * Tells whether a calendar item is this activity and isn't completed yet. A day can have the same planned activity only once.
 */
export const isPlannedActivity = (exerciseID: number) => (item: CalendarItem) =>
  item.type === CalendarItemType.Cardio && item.status === 'scheduled' && item.detail.exerciseID === exerciseID;
