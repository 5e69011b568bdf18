import { createAction } from '@/core/store/action';

/** Takes everything that the app has written into the phone's calendar out of it. */
export const removeAllEventsFromPhoneCalendar = createAction('REMOVE_ALL_EVENTS_FROM_PHONE_CALENDAR');
/** Reports whether the user's appointments are written into the phone's calendar. */
export const updateCalendarSyncedStatus = createAction(
  'UPDATE_CALENDAR_SYNCED_STATUS',
  (status: 'Active' | 'Inactive') => ({ payload: { status } }),
);
