import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  addSavedEvent,
  removeAllEvents,
  removeSavedEvent,
  saveCalendarList,
  selectCalendarTimestamp,
  setCalendarDateRange,
  setEventCalendar,
  showCalendarPicker,
  toggleCalendarListLoading,
} from '@/feature/schedule/calendarSync/actions';
import { type CalendarSyncState, NO_CALENDAR, type SyncedEvent } from '@/feature/schedule/calendarSync/types';

/**
 * Returns the data to store for an appointment that was written into the phone's calendar. Keeps only what the event shows,
 * because all written appointments stay in the store.
 */
const toStoredEvent = ({ event: { id, title, detail }, calendarID }: SyncedEvent): SyncedEvent => {
  const { startDate, endDate, trainerName, attendents } = detail;
  const names = attendents.map(({ firstName, lastName }, index) => (index ? {} : { firstName, lastName }));
  return { event: { id, title, detail: { startDate, endDate, trainerName, attendents: names } }, calendarID };
};

/** After a restart the app must still find the events that it has written, to update and remove them. */
export const persist: SlicePersistence<CalendarSyncState> = {
  blacklist: ['loading', 'showPicker'],
  transforms: [{ branches: ['events'], onPersist: (events: CalendarSyncState['events']) => events.map(toStoredEvent) }],
};

const initialState: CalendarSyncState = {
  selectedCalendar: NO_CALENDAR,
  selectCalendarTimestamp: null,
  events: [],
  calendars: [],
  loading: false,
  showPicker: false,
};

export const calendarSyncReducer = createReducer(initialState, (on) => {
  on.addCase(saveCalendarList, (state, { payload }) => {
    state.calendars = payload.data;
  });
  on.addCase(toggleCalendarListLoading, (state, { payload }) => {
    state.loading = payload.value;
  });
  on.addCase(setEventCalendar, (state, { payload }) => {
    state.selectedCalendar = payload.data ?? NO_CALENDAR;
  });
  on.addCase(addSavedEvent, ({ events }, { payload: { event: entry } }) => {
    const place = events.findIndex(({ event }) => event.id === entry.event.id);
    if (place < 0) events.push(entry);
    else events[place] = entry;
  });
  on.addCase(removeSavedEvent, (state, { payload }) => {
    state.events = state.events.filter(({ event }) => event.id !== payload.eventID);
  });
  on.addCase(removeAllEvents, (state) => {
    state.events = [];
  });
  on.addCase(showCalendarPicker, (state, { payload }) => {
    state.showPicker = payload.value;
  });
  on.addCase(selectCalendarTimestamp, (state, { payload }) => {
    state.selectCalendarTimestamp = payload.value;
  });
  on.addCase(setCalendarDateRange, (state, { payload }) => ({ ...state, ...payload }));
});
