import { createAction } from '@/core/store/action';
import type { CalendarItem, MoveItem } from '@/feature/calendar/types';

/** Plans progress photos for these days. Those of a single day that has come are opened. */
export const schedulePhoto = createAction('SCHEDULE_PHOTO', (dates: string[]) => ({ payload: { dates } }));
/** Opens the photos of a day, taken or planned. */
export const openPhoto = createAction('OPEN_PHOTO', (id: string, date: string, type: string) => ({
  payload: { id, date, type },
}));

/** Moves the photos of a day, or the plan to take some. What stands on the new day gives way when the item says so. */
export const movePhoto = createAction('MOVE_PHOTO', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/** Deletes a planned photo, or one that was taken. */
export const deletePhoto = createAction('DELETE_PHOTO', (id: number | string, type: string) => ({
  payload: { id, type },
}));
/** Deletes all photos of the day that this one was taken on. */
export const deleteTrackedPhotoCalendar = createAction('DELETE_TRACKED_PHOTO_CALENDAR', (id: number | string) => ({
  payload: { id },
}));
