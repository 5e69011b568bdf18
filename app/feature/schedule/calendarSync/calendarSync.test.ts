/*
 * Tests the calendar sync from dispatched actions to the events that end up in the phone's
 * calendar. `start` builds a store with the real reducers and epics, `load` puts appointments into
 * it and starts a sync, and `onPhone` waits for the queued work before it reads what was written.
 * The phone's calendar is the web implementation, which keeps its events in storage, so a test can
 * also change or clear it behind the store's back. Time is faked, so nothing proceeds until a test
 * advances it.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { later } from '@/core/server/testing/fakeServer';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import { calendarData } from '@/feature/schedule/calendar/actions';
import { calendarReducer } from '@/feature/schedule/calendar/reducer';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import {
  fetchCalendarList,
  removeAllEventsFromPhoneCalendar,
  removeEventFromPhoneCalendar,
  selectCalendar,
  startCalendarSync,
} from '@/feature/schedule/calendarSync/actions';
import { phoneCalendarSyncEpics } from '@/feature/schedule/calendarSync/epics';
import { getDateRangeToRead, isWrittenAs } from '@/feature/schedule/calendarSync/phoneEvents';
import { calendarSyncReducer, persist } from '@/feature/schedule/calendarSync/reducer';
import { NO_CALENDAR } from '@/feature/schedule/calendarSync/types';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, RESULTS } from '@/platform/permissions/types';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';
import type { PhoneEvent } from '@/platform/phoneCalendar/types';
import { storage } from '@/platform/storage/storage';

jest.mock('@/platform/phoneCalendar/phoneCalendar', () =>
  jest.requireActual('@/platform/phoneCalendar/phoneCalendar.web'),
);

// Starts without any permission, so a test that fetches the list of calendars has to add the
// calendar permission itself.
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {} }));

const WORK = { id: '2', title: 'Work' };
const HOME = { id: '1', title: 'Home' };

/**
 * The start must be a full hour, because the end is made by replacing `:00:00`: 10:00:00 gives an
 * end at 10:45:00.
 */
const appointmentOf = (id: number, startDate: string) =>
  ({
    id,
    type: 'appointment',
    title: 'Training',
    detail: {
      startDate,
      endDate: startDate.replace(':00:00', ':45:00'),
      attendents: [{ userID: 11, firstName: 'Clara', lastName: 'Hill' }],
    },
  }) as CalendarItem<'appointment'>;
const [ten, eleven] = ['2024-03-05 10:00:00', '2024-03-06 11:00:00'];

/**
 * Advances the fake clock and lets waiting promises run. Without it, the queued work on the
 * calendar wouldn't have finished when a test looks at the result.
 */
const settle = () => jest.advanceTimersByTimeAsync(50);

/** The events in the phone's calendar: the calendar's id, the appointment's id, and its start. */
const onPhone = async () => {
  await settle();
  const events: PhoneEvent[] = Object.values(JSON.parse((await storage.get('@phoneCalendar')) ?? '{}'));
  return events.map(({ calendarID, notes, startDate }) => {
    // The id is the second word of the notes: `meetingid: 15` gives `15`. The split at line breaks
    // cuts off text that follows on another line.
    const [, id] = notes.split(/[ \n]/);
    // The Swedish format is `2024-03-05 10:00:00`, of which characters 5 to 15 remain: `03-05
    // 10:00`.
    return `${calendarID}: ${id} at ${new Date(startDate).toLocaleString('sv').slice(5, 16)}`;
  });
};

const start = (inSession = false) => {
  const trainer = stateOf('trainer');
  const common = inSession ? inSessionOf(trainer, 'fullClient') : trainer;
  const middleware = createEpicMiddleware({ Group, QlUsage, User } as any);
  const store = createStore(
    combineReducers({ calendar: calendarReducer, calendarSync: calendarSyncReducer }),
    applyMiddleware(({ getState, dispatch }) =>
      middleware({ getState: () => ({ ...common, ...(getState() as object) }), dispatch } as any),
    ),
  );
  middleware.run(phoneCalendarSyncEpics);
  // Replaces the loaded days, so an appointment missing from the list counts as cancelled if its
  // day lies within the range. `endDate` is a parameter for tests that shorten or lengthen this
  // range.
  const load = (appointments: CalendarItem<'appointment'>[], endDate = '2024-03-17') => {
    const days = appointments.map((item) => ({ date: item.detail.startDate.slice(0, 10), items: [item] }));
    store.dispatch(calendarData(days, '2024-02-26', endDate, 5));
    store.dispatch(startCalendarSync());
  };
  const slice = () => (store.getState() as unknown as RootState).calendarSync;
  return {
    load,
    send: store.dispatch,
    slice,
    saved: () => slice().events.map(({ event }) => event.id),
  };
};

/**
 * Writes an event directly into the phone's calendar, so the store has no entry for it, as after a
 * new installation. Its time is always that of `ten`, which tells it apart from an event that the
 * sync has written for `eleven`.
 */
const leaveBehind = (id: number, calendarID = WORK.id) => {
  const text = `meetingid: ${id}`;
  const time = new Date(ten).toISOString();
  return phoneCalendar.saveEvent({
    calendarID,
    title: 'Training',
    startDate: time,
    endDate: time,
    notes: text,
    description: text,
  });
};

beforeEach(async () => {
  // The clock stands two hours before the first appointment. The events must be cleared as well,
  // because they are in storage and would otherwise carry over into the next test.
  jest.useFakeTimers({ now: new Date('2024-03-05T08:00:00') });
  await storage.remove('@phoneCalendar');
});
afterEach(() => jest.restoreAllMocks());

test('the selected calendar shows the appointments, and is emptied when the sync is turned off', async () => {
  const app = start();
  app.load([appointmentOf(1, ten), appointmentOf(2, eleven)]);
  // Loaded appointments alone write nothing, because no calendar is selected yet.
  expect(await onPhone()).toEqual([]);
  app.send(selectCalendar(WORK));
  expect(await onPhone()).toEqual(['2: 1 at 03-05 10:00', '2: 2 at 03-06 11:00']);

  // One appointment was moved, one was cancelled, and one is new.
  app.load([appointmentOf(2, ten), appointmentOf(3, eleven)]);
  expect(await onPhone()).toEqual(['2: 2 at 03-05 10:00', '2: 3 at 03-06 11:00']);

  // A change of calendar empties the old one and writes the same appointments into the new one.
  app.send(selectCalendar(HOME));
  expect(await onPhone()).toEqual(['1: 2 at 03-05 10:00', '1: 3 at 03-06 11:00']);
  app.send(selectCalendar(NO_CALENDAR));
  expect(await onPhone()).toEqual([]);
});

test('loads in quick succession write each appointment once', async () => {
  const app = start();
  app.send(selectCalendar(WORK));
  app.load([appointmentOf(1, ten)]);
  app.load([appointmentOf(1, ten), appointmentOf(2, eleven)]);
  // Nothing waits between the three loads, so their work overlaps in the queue. The last load
  // counts: appointment 1 has moved to `eleven`, and the longer range gives the sync more days to
  // search.
  app.load([appointmentOf(1, eleven), appointmentOf(2, eleven)], '2024-04-14');
  expect(await onPhone()).toEqual(['2: 1 at 03-06 11:00', '2: 2 at 03-06 11:00']);
});

test('events of an earlier installation are written again, and no other event is changed', async () => {
  // Event 150 shows that ids are compared as a whole and not by their beginning. The event in the
  // other calendar shows that the search covers just the selected one.
  for (const id of [15, 150]) await leaveBehind(id);
  await leaveBehind(15, HOME.id);
  const app = start();
  app.load([appointmentOf(15, eleven)]);
  app.send(selectCalendar(WORK));
  expect((await onPhone()).sort()).toEqual(['1: 15 at 03-05 10:00', '2: 15 at 03-06 11:00', '2: 150 at 03-05 10:00']);
});

test('an appointment that is written again while its old event is removed keeps its entry', async () => {
  const app = start();
  app.load([appointmentOf(1, ten)]);
  app.send(selectCalendar(WORK));
  await settle();
  app.send(removeEventFromPhoneCalendar(1));
  // This selection asks for the removal of all events while the first removal is still waiting.
  // Neither may delete the store's entry for the event that is then written into the other
  // calendar.
  app.send(selectCalendar(HOME));
  expect(await onPhone()).toEqual(['1: 1 at 03-05 10:00']);
  expect(app.saved()).toEqual([1]);
});

test('events on days that aren’t loaded stay', async () => {
  const app = start();
  app.load([appointmentOf(1, ten), appointmentOf(2, eleven)]);
  app.send(selectCalendar(WORK));
  expect(await onPhone()).toHaveLength(2);
  // The range now ends on 5 March. Appointment 1 is inside it and missing, so its event goes.
  // Appointment 2 on 6 March is outside, so its absence says nothing.
  app.load([], '2024-03-05');
  expect(await onPhone()).toEqual(['2: 2 at 03-06 11:00']);
});

test('signing out removes all events, also one that is being written', async () => {
  const app = start();
  app.load([appointmentOf(1, ten)]);
  app.send(selectCalendar(WORK));
  await settle();
  const written = later<void>();
  const { saveEvent } = phoneCalendar;
  // The event reaches the phone, but the call doesn't return until `written.give()`. In between,
  // the store has no entry for it, so the removal of all events can't find it and the write has to
  // undo itself.
  jest.spyOn(phoneCalendar, 'saveEvent').mockImplementationOnce(async (...event) => {
    const id = await saveEvent(...event);
    await written.promise;
    return id;
  });
  app.load([appointmentOf(1, ten), appointmentOf(2, eleven)]);
  expect(await onPhone()).toHaveLength(2);
  app.send(removeAllEventsFromPhoneCalendar());
  app.send(selectCalendar(NO_CALENDAR));
  written.give();
  expect(await onPhone()).toEqual([]);
});

test('a refused event is written again at the next load, and removing all empties the list even if the phone refuses', async () => {
  const app = start();
  const save = jest.spyOn(phoneCalendar, 'saveEvent').mockRejectedValueOnce(new Error('Locked'));
  app.load([appointmentOf(1, ten)]);
  app.send(selectCalendar(WORK));
  expect(await onPhone()).toEqual([]);
  // The failed write left no entry in the store, so the same appointment counts as new again.
  app.load([appointmentOf(1, ten)]);
  expect(await onPhone()).toHaveLength(1);
  expect(save).toHaveBeenCalledTimes(2);

  jest.spyOn(phoneCalendar, 'removeEvent').mockRejectedValue(new Error('Locked'));
  // The appointment is gone, but its event can't be removed. The entry must stay, otherwise no
  // later sync would try again.
  app.load([]);
  await settle();
  expect(app.saved()).toEqual([1]);
  app.send(removeAllEventsFromPhoneCalendar());
  await settle();
  expect(app.saved()).toEqual([]);
});

test('a user whose calendars can’t be loaded can still continue without one', async () => {
  Object.assign(permissions, { [PERMISSION_LIST.CALENDAR]: { check: async () => RESULTS.GRANTED } });
  jest.spyOn(phoneCalendar, 'getCalendars').mockRejectedValue(new Error('The phone refuses'));
  const app = start();
  app.send(fetchCalendarList({ showPicker: true }));
  await settle();
  expect(app.slice()).toMatchObject({ calendars: [], loading: false, showPicker: true });
});

test('in a client’s session the trainer’s calendar doesn’t change', async () => {
  await leaveBehind(1);
  const app = start(true);
  // Appointment 1 has another time than the event left behind. If the sync ran, the event would be
  // replaced by one at 11:00.
  app.load([appointmentOf(1, eleven)]);
  app.send(selectCalendar(WORK));
  expect(await onPhone()).toEqual(['2: 1 at 03-05 10:00']);
});

// The columns are the days already read and the days expected to be read, for loaded days from 1
// to 31 March. Empty texts mean no days. Growth at both ends leaves two gaps, which one range
// can't describe, so everything is read again.
test.each([
  ['nothing was read', ['', ''], ['2024-03-01', '2024-03-31']],
  ['all was read', ['2024-03-01', '2024-03-31'], ['', '']],
  ['it has grown at its end', ['2024-03-01', '2024-03-10'], ['2024-03-11', '2024-03-31']],
  ['it has grown at its start', ['2024-03-10', '2024-04-05'], ['2024-03-01', '2024-03-09']],
  ['it has grown at both ends', ['2024-03-10', '2024-03-12'], ['2024-03-01', '2024-03-31']],
  ['it lies elsewhere', ['2024-01-01', '2024-01-31'], ['2024-03-01', '2024-03-31']],
])('the days to read when %s', (_, [readStart, readEnd], [startDate, endDate]) => {
  expect(getDateRangeToRead('2024-03-01', '2024-03-31', readStart, readEnd)).toEqual({ startDate, endDate });
});

test('the selected calendar is found by its title if the phone has given its id to another one', async () => {
  const app = start();
  app.load([appointmentOf(1, ten)]);
  app.send(selectCalendar(WORK));
  expect(await onPhone()).toEqual(['2: 1 at 03-05 10:00']);
  // Clears the phone's calendar storage. Below, Work has id 1, and its old id 2 belongs to Family,
  // so going by the id alone would write into the wrong calendar.
  await storage.remove('@phoneCalendar');
  const calendars = (...titles: string[]) =>
    titles.map((title, index) => ({ id: String(index + 1), title, allowsModifications: true }));
  const getCalendars = jest.spyOn(phoneCalendar, 'getCalendars').mockResolvedValue(calendars('Work', 'Family'));
  // The second appointment is needed: without a change to write, the sync ends before it looks up
  // the calendars.
  app.load([appointmentOf(1, ten), appointmentOf(2, eleven)]);
  expect(await onPhone()).toEqual(['1: 1 at 03-05 10:00', '1: 2 at 03-06 11:00']);

  // The user has renamed the calendar.
  getCalendars.mockResolvedValue(calendars('Clients', 'Family'));
  // No calendar is called Work any more, so the stored id stays in use. Leaving out appointment 2
  // again provides the change.
  app.load([appointmentOf(1, ten)]);
  expect(await onPhone()).toEqual(['1: 1 at 03-05 10:00']);
});

test('only the shown data of an appointment is stored, and it isn’t written again after a restart', async () => {
  const spin = appointmentOf(1, ten);
  spin.detail.attendents.push({ userID: 12, firstName: 'Ben', profileIconUrl: 'https://www.example.com/ben.png' });
  const app = start();
  app.load([spin]);
  app.send(selectCalendar(WORK));
  await settle();
  const stored = await afterRestart(persist, app.slice());
  expect(JSON.stringify(stored?.events)).not.toMatch(/Ben|userID/);
  // Compares the reduced, restored copy with the full appointment. If the two differed, each
  // restart would write all appointments again.
  expect(isWrittenAs(stored?.events[0].event, spin)).toBe(true);
});
