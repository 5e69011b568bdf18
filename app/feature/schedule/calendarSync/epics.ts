/*
 * Keeps the events in the phone's calendar in step with the loaded appointments. A sync compares
 * the appointments with the store's entries and sends out one request per difference; the epics
 * for these requests change the phone's calendar and then report back to the store. Work on the
 * phone goes through one queue, so each task must look at the state again when its turn comes.
 * Days that were not yet searched are first checked for events of an earlier installation, after
 * which the sync starts again.
 */
import { defer, EMPTY, filter, from, map, mergeMap, type Observable, switchMap } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addSavedEvent,
  fetchCalendarList,
  readPhoneCalendarEvents,
  removeAllEvents,
  removeAllEventsFromPhoneCalendar,
  removeEventFromPhoneCalendar,
  removePhoneCalendarEvent,
  removeSavedEvent,
  saveCalendarList,
  saveEventToPhoneCalendar,
  selectCalendar,
  selectCalendarTimestamp,
  setCalendarDateRange,
  setEventCalendar,
  showCalendarPicker,
  startCalendarSync,
  toggleCalendarListLoading,
  updateCalendarSyncedStatus,
  updateEventInPhoneCalendar,
} from '@/feature/schedule/calendarSync/actions';
import {
  convertToCalendarDateFormat,
  determineSyncTypes,
  extractIncomingEvents,
  extractIncomingEventsWithinDateRange,
  extractSyncedEventsWithinDateRange,
  generateTitle,
  getDateRangeToRead,
  getEventDescription,
  getMeetingID,
  getSyncedEvents,
  isWrittenAs,
} from '@/feature/schedule/calendarSync/phoneEvents';
import { SYNC_TYPES, type SyncedAppointment } from '@/feature/schedule/calendarSync/types';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, RESULTS } from '@/platform/permissions/types';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';

let lastTurn: Promise<unknown> = Promise.resolve();
/**
 * Runs the tasks on the phone's calendar one after the other. Two syncs at the same time would write the same events
 * twice, or mistake each other's new events for old ones. Ignores errors, because the next sync repeats what has
 * failed.
 */
const inTurn = (work: () => Promise<Action[]>): Observable<Action> => {
  // The catch turns a failure into an empty list, so the queue goes on after an error and the
  // failed task sends no actions.
  const turn = lastTurn.then(work).catch((): Action[] => []);
  lastTurn = turn;
  // The result is subscribed to before another task can join the queue, so the actions of this
  // turn reach the store before the next task starts. A second write of the same appointment
  // therefore finds the entry of the first.
  return from(turn).pipe(mergeMap((actions) => actions));
};

/**
 * Returns a text that identifies the user's choice of a calendar. It changes each time the user selects a calendar, even the
 * same one, and after a sign-out.
 */
const choiceOf = ({ calendarSync: { selectedCalendar, selectCalendarTimestamp: time } }: RootState) =>
  selectedCalendar.id && `${selectedCalendar.id} ${time}`;
const findEntry = ({ calendarSync }: RootState, id: number) => calendarSync.events.find(({ event }) => event.id === id);

const getReadRange = ({ calendar, calendarSync }: RootState) =>
  getDateRangeToRead(calendar.startDate, calendar.endDate, calendarSync.startDate, calendarSync.endDate);

const requests = {
  [SYNC_TYPES.added]: saveEventToPhoneCalendar,
  [SYNC_TYPES.updated]: updateEventInPhoneCalendar,
  // The id is enough here, because the store's entry knows which event on the phone belongs to it.
  [SYNC_TYPES.removed]: ({ id }: SyncedAppointment) => removeEventFromPhoneCalendar(id),
};

/**
 * Decides what a sync has to do, without touching the phone. The result is a request to search for
 * old events, or the list of changes, or nothing if there is no work.
 */
const createPass = (state: RootState, { QlUsage, User }: Services): Action[] => {
  const { calendar, calendarSync } = state;
  const { startDate, endDate } = calendar;
  // Sync only the user's own calendar. While a trainer works in a client's account, the store contains the client's.
  const isOwn = User.id(state) === User.id(state, true);
  if (!isOwn || !calendarSync.selectedCalendar.id || !startDate || !endDate) return [];

  const toRead = getReadRange(state);
  const writtenThere = extractSyncedEventsWithinDateRange(calendarSync.events, toRead.startDate, toRead.endDate);
  // Example: days 1 to 31 March are loaded and were searched up to 10 March, so 11 to 31 March
  // remain. If the store has no entry on those days, the search comes first, as events of an
  // earlier installation may be there. If it has one, the sync goes straight to the comparison.
  if (toRead.startDate && !writtenThere.length) return [readPhoneCalendarEvents()];

  const changes = determineSyncTypes(getSyncedEvents(state), extractIncomingEvents(calendar.data), calendar);
  if (!changes.length) return [];
  return [
    ...changes.map(({ type, event }) => requests[type](event)),
    qlUsageThrowEvent(QlUsage.EVENT_ACTION.MOBILE_CALENDAR_SYNC_STATUS),
  ];
};

/**
 * Finds the selected calendar by its title if its id has changed: after a reset of the phone's calendar storage, other
 * calendars have the old ids. A calendar that the user has renamed keeps its id.
 */
const findMovedCalendar = async ({ calendarSync: { selectedCalendar } }: RootState) => {
  const calendars = await phoneCalendar.getCalendars();
  const ofTitle = calendars.filter((one) => one.allowsModifications && one.title === selectedCalendar.title);
  // The title must be unambiguous. With two calendars called Work there is no way to tell which
  // one was meant, so the stored id is kept.
  return ofTitle.length === 1 && ofTitle[0].id !== selectedCalendar.id ? ofTitle[0] : undefined;
};

export const startCalendarSyncEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(startCalendarSync),
    mergeMap(() =>
      defer(() => {
        // This first check avoids loading the phone's calendars when there is nothing to do. The
        // second one, inside the turn, is needed because earlier tasks may have done part of the
        // work by then.
        if (!createPass(getState(), services).length) return EMPTY;
        return inTurn(async () => {
          const moved = await findMovedCalendar(getState());
          // Selecting the moved calendar replaces this pass: it discards the old entries and
          // starts a sync of its own.
          return moved ? [selectCalendar({ id: moved.id, title: moved.title })] : createPass(getState(), services);
        });
      }).pipe(catchFailure()),
    ),
  );

const write = ({ getState }: StoreHandle, { Group, User }: Services, appointment: SyncedAppointment) => {
  // Remembers the choice at the time of the request. It is compared when the turn comes and again
  // after saving, since the user can select another calendar during either wait.
  const choice = choiceOf(getState());
  return inTurn(async () => {
    const state = getState();
    const entry = findEntry(state, appointment.id);
    const { id: calendarID } = state.calendarSync.selectedCalendar;
    // An entry that already matches means that an earlier task in the queue has done this work.
    if (!calendarID || choiceOf(state) !== choice || (entry && isWrittenAs(entry.event, appointment))) return [];
    const { id, title, detail } = appointment;
    const event = {
      calendarID,
      title: generateTitle(title, detail, User.isClient(state)),
      startDate: convertToCalendarDateFormat(detail.startDate),
      endDate: convertToCalendarDateFormat(detail.endDate),
      ...getEventDescription(id, Group.getAppointmentSource(state) === AppointmentSource.quillmoor),
    };
    // In an entry, `calendarID` is the id of the event on the phone, whereas in `event` it is the
    // id of the calendar. Passing on the former changes the existing event of a moved appointment;
    // without an entry, a new event is made.
    const savedID = await phoneCalendar.saveEvent(event, entry?.calendarID);
    if (choiceOf(getState()) === choice) return [addSavedEvent({ calendarID: savedID, event: appointment })];
    // The user has removed all events or selected a calendar while this event was being written, so remove it again.
    await phoneCalendar.removeEvent(savedID);
    return [];
  });
};

export const saveEventToCalendarEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveEventToPhoneCalendar),
    mergeMap(({ payload }) => write(store, services, payload.event)),
  );

export const updateEventInPhoneCalendarEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(updateEventInPhoneCalendar),
    filter(({ payload }) => Boolean(findEntry(store.getState(), payload.event.id))),
    mergeMap(({ payload }) => write(store, services, payload.event)),
  );

export const removeEventFromPhoneCalendarEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeEventFromPhoneCalendar),
    mergeMap(({ payload: { eventID } }) => {
      // Read the event from the store now, before the function below waits for its turn. If the user removes all
      // events meanwhile, the store no longer contains this one.
      const entry = findEntry(getState(), eventID);
      if (!entry) return EMPTY;
      return inTurn(async () => {
        // If the phone refuses, the line below isn't reached. The entry stays, and a later sync
        // asks for the removal again.
        await phoneCalendar.removeEvent(entry.calendarID);
        // Keep the stored event if the appointment has been written into the calendar again meanwhile.
        return findEntry(getState(), eventID)?.calendarID === entry.calendarID ? [removeSavedEvent(eventID)] : [];
      });
    }),
  );

export const removeAllEventsFromPhoneCalendarEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeAllEventsFromPhoneCalendar),
    mergeMap((): Action[] => {
      const { events } = getState().calendarSync;
      if (!events.length) return [setCalendarDateRange()];
      // The removals must come before `removeAllEvents`, because each looks up its entry in the
      // store. The list is then emptied without waiting for the phone, and the cleared date range
      // makes the next sync search the days again.
      return [
        ...events.map(({ event }) => removeEventFromPhoneCalendar(event.id)),
        removeAllEvents(),
        setCalendarDateRange(),
      ];
    }),
  );

export const fetchCalendarListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(fetchCalendarList),
    mergeMap(({ payload: { showPicker } }) =>
      defer(async (): Promise<Action[]> => {
        // A platform without a calendar permission gives undefined here and counts as not granted.
        // The picker then stays closed.
        if ((await permissions[PERMISSION_LIST.CALENDAR]?.check()) !== RESULTS.GRANTED) return [];
        const list = saveCalendarList(await phoneCalendar.getCalendars());
        return showPicker ? [list, showCalendarPicker(true)] : [list];
      }).pipe(
        mergeMap((answers) => answers),
        // If the calendars can't be loaded, the user must still be able to continue without one.
        catchFailure(...(showPicker ? [showCalendarPicker(true)] : [])),
        startWithEndWith(toggleCalendarListLoading(true), toggleCalendarListLoading(false)),
      ),
    ),
  );

export const selectCalendarEpic: Epic = (actions) =>
  actions.pipe(
    ofType(selectCalendar),
    mergeMap(({ payload: { data } }): Action[] => {
      // The old events are removed first, while the store still has their entries.
      const choose = [removeAllEventsFromPhoneCalendar(), setEventCalendar(data), showCalendarPicker(false)];
      if (!data.id) return [...choose, updateCalendarSyncedStatus('Inactive')];
      // The timestamp is part of the choice that a write remembers, so it must be set before the
      // sync starts. If it changed afterwards, the new writes would take themselves for outdated
      // and undo their events.
      return [
        ...choose,
        selectCalendarTimestamp(Date.now()),
        startCalendarSync(),
        updateCalendarSyncedStatus('Active'),
      ];
    }),
  );

export const updateCalendarSyncedStatusEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(updateCalendarSyncedStatus),
    map(({ payload }) => qlUsageThrowEvent(QlUsage.EVENT_ACTION.MOBILE_CALENDAR_SYNCED, payload)),
  );

export const readPhoneCalendarEventsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(readPhoneCalendarEvents),
    switchMap(() => {
      const state = getState();
      const toRead = getReadRange(state);
      const { id: calendarID } = state.calendarSync.selectedCalendar;
      if (!calendarID || !toRead.startDate || !toRead.endDate) return EMPTY;
      const { data, startDate, endDate } = state.calendar;
      const appointments = extractIncomingEventsWithinDateRange(data, toRead.startDate, toRead.endDate);
      const ids = new Set<unknown>(appointments.map(({ id }) => id));
      return inTurn(async () => {
        // Widens the dates to whole days: 11 to 31 March is searched from the start of the 11th to
        // the end of the 31st.
        const found = await phoneCalendar.getEvents(
          [calendarID],
          dayjs(toRead.startDate).startOf('day').toISOString(),
          dayjs(toRead.endDate).endOf('day').toISOString(),
        );
        if (choiceOf(getState()) !== choiceOf(state)) return [];
        // Reads the store again instead of using `state`, because tasks ahead in the queue may
        // have written events since the request. Those would otherwise be taken for leftovers and
        // removed.
        const written = new Set(getState().calendarSync.events.map((entry) => entry.calendarID));
        const leftovers = found.filter((event) => ids.has(getMeetingID(event)) && !written.has(event.id));
        // The range must be stored before the sync starts, or the sync would ask for the same
        // search again. The leftovers are picked by their ids beforehand, so the events that this
        // sync writes aren't affected.
        return [
          setCalendarDateRange(startDate, endDate),
          startCalendarSync(),
          ...leftovers.map(({ id }) => removePhoneCalendarEvent(id)),
        ];
      });
    }),
  );

export const removePhoneCalendarEventEpic: Epic = (actions) =>
  actions.pipe(
    ofType(removePhoneCalendarEvent),
    mergeMap(({ payload }) => inTurn(() => phoneCalendar.removeEvent(payload.calendarID).then(() => []))),
  );

export const phoneCalendarSyncEpics = combineEpics(
  startCalendarSyncEpic,
  saveEventToCalendarEpic,
  removeEventFromPhoneCalendarEpic,
  removeAllEventsFromPhoneCalendarEpic,
  updateEventInPhoneCalendarEpic,
  fetchCalendarListEpic,
  selectCalendarEpic,
  updateCalendarSyncedStatusEpic,
  readPhoneCalendarEventsEpic,
  removePhoneCalendarEventEpic,
);
