import { createAction } from '@/core/store/action';
import type { SelectableCalendar, SyncedAppointment, SyncedEvent } from '@/feature/schedule/calendarSync/types';
import type { PhoneCalendar } from '@/platform/phoneCalendar/types';

// Actions that start something

export const fetchCalendarList = createAction<{ showPicker: boolean }>('FETCH_CALENDAR_LIST');
export const selectCalendar = createAction('SELECT_CALENDAR', (data: SelectableCalendar) => ({ payload: { data } }));
/** Updates the phone's calendar from the loaded days. */
export const startCalendarSync = createAction('START_CALENDAR_SYNC');
/** Looks in the selected calendar for events that an earlier installation of the app has written. */
export const readPhoneCalendarEvents = createAction('READ_PHONE_CALENDAR_EVENTS');
/** Removes an event from the phone's calendar if the store has no entry for it. */
export const removePhoneCalendarEvent = createAction('REMOVE_PHONE_CALENDAR_EVENT', (calendarID: string) => ({
  payload: { calendarID },
}));
export const saveEventToPhoneCalendar = createAction('SAVE_EVENT_TO_PHONE_CALENDAR', (event: SyncedAppointment) => ({
  payload: { event },
}));
export const updateEventInPhoneCalendar = createAction(
  'UPDATE_EVENT_IN_PHONE_CALENDAR',
  (event: SyncedAppointment) => ({
    payload: { event },
  }),
);
export const removeEventFromPhoneCalendar = createAction('REMOVE_EVENT_FROM_PHONE_CALENDAR', (eventID: number) => ({
  payload: { eventID },
}));
/** Removes all events that the app has written into the phone's calendar. */
export const removeAllEventsFromPhoneCalendar = createAction('REMOVE_ALL_EVENTS_FROM_PHONE_CALENDAR');
/** Reports whether the user's appointments are written into the phone's calendar. */
export const updateCalendarSyncedStatus = createAction(
  'UPDATE_CALENDAR_SYNCED_STATUS',
  (status: 'Active' | 'Inactive') => ({ payload: { status } }),
);

// Actions that change the slice

export const saveCalendarList = createAction('SAVE_CALENDAR_LIST', (data: PhoneCalendar[]) => ({ payload: { data } }));
export const toggleCalendarListLoading = createAction('TOGGLE_CALENDAR_LIST_LOADING', (value: boolean) => ({
  payload: { value },
}));
export const setEventCalendar = createAction('SET_EVENT_CALENDAR', (data?: SelectableCalendar) => ({
  payload: { data },
}));
export const addSavedEvent = createAction('ADD_SAVED_EVENT_ID', (event: SyncedEvent) => ({ payload: { event } }));
export const removeSavedEvent = createAction('REMOVE_SAVED_EVENT', (eventID: number) => ({ payload: { eventID } }));
export const removeAllEvents = createAction('REMOVE_ALL_EVENTS');
export const showCalendarPicker = createAction('SHOW_CALENDAR_PICKER', (value: boolean) => ({ payload: { value } }));
export const selectCalendarTimestamp = createAction('SELECT_CALENDAR_TIMESTAMP', (value: number) => ({
  payload: { value },
}));
/** Stores for which days the phone's calendar was searched for old events. Without dates, it is searched again. */
export const setCalendarDateRange = createAction('SET_CALENDAR_DATE_RANGE', (startDate?: string, endDate?: string) => ({
  payload: { startDate, endDate },
}));
