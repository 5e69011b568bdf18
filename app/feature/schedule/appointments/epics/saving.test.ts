import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  addAppointments,
  addRepeatAppointment,
  appt,
  moveAppointment,
  removeAppointment,
  removeAppt,
  setAppointmentScreenEditMode,
  setCalendarConnection,
  updateAppointment,
} from '@/feature/schedule/appointments/actions';
import { AvailabilityService } from '@/feature/schedule/appointments/availabilityService';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { loadEpics } from '@/feature/schedule/appointments/epics/load';
import { moveEpics } from '@/feature/schedule/appointments/epics/move';
import { saveEpics } from '@/feature/schedule/appointments/epics/save';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import type { Appointment, AppointmentTimes } from '@/feature/schedule/appointments/types';
import { calendarData } from '@/feature/schedule/calendar/actions';
import { Calendar } from '@/feature/schedule/calendar/calendar';
import { getDeleteAction } from '@/feature/schedule/calendar/itemActions';
import { calendarReducer } from '@/feature/schedule/calendar/reducer';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import { network } from '@/platform/network/network';

const TARA = 5;
const type = { appointmentTypeID: 4, name: 'Strength', duration: 60, isGroupAppointment: true };
const lesson = {
  id: 7,
  userID: TARA,
  startDate: '2024-06-05 10:00:00',
  endDate: '2024-06-05 11:30:00',
  appointmentSource: 'quillmoor',
  appointmentType: { ...type, eventCategory: 'class', isActive: true },
  locationID: 1,
  attendents: [{ userID: 11 }, { userID: 12 }, { externalID: 'E1' }],
} satisfies Appointment;
const session: Appointment = {
  ...lesson,
  appointmentType: { ...lesson.appointmentType, eventCategory: 'appointment', isGroupAppointment: false },
  attendents: [{ userID: 11 }],
};
/** The appointment as the server has it. */
const stored = (appointment: Appointment, day = '2024-06-05') => ({
  ...appointment,
  startDate: `${day} 14:00:00`,
  endDate: `${day} 15:30:00`,
});
const toUtc = (hour: string) => `2024-06-05 ${hour}:00`;

type Answer = { status?: number; data?: object };
const start = (answers: Record<string, Answer | Promise<Answer>>, known: Appointment) => {
  const sent = fakeServer(({ url }) => answers[url.split('/').at(-1) ?? ''] ?? { data: { code: 0 } });
  const service = new RequestService('https://api.test');
  const front = { key: 'Appointment' };
  const selectors = {
    currentScreenName: () => 'Appointment',
    currentScreenKey: () => front.key,
    currentScreenParams: () => ({ id: 7 }),
    getSnapshot: () => ({ routes: [{ key: 'Appointment' }], index: 0 }),
    isScreenInRoutes: () => () => false,
    mainTabsFocusedName: () => undefined,
  };
  const fixed = stateOf('trainer');
  const services: any = {
    appointmentsService: new AppointmentsService(service),
    AvailabilityService: new AvailabilityService(service),
    Calendar,
    Group: require('@/common/group/selectors'),
    InfoBlock: { showAddedBlock: jest.fn(), showCanceledBlock: jest.fn(), showMovedBlock: jest.fn() },
    NavigationService: { selectors },
    User: require('@/common/user/selectors'),
  };
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const still = Object.fromEntries(Object.entries(fixed).map(([key, slice]) => [key, () => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...still, appointments: appointmentsRootReducer, calendar: calendarReducer, log }),
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(saveEpics, moveEpics, loadEpics));
  const wait = () => new Promise((resolve) => setTimeout(resolve, 20));
  store.dispatch(appt(known));
  return {
    front,
    seen: () => seen.map((action) => action.type).filter((name) => !/TOGGLE|^@@/.test(name)),
    bodies: (path: string) => sent.filter(({ url }) => url.endsWith(path)).map(({ body }) => body),
    /** Without dry runs. */
    saved: () => sent.flatMap(({ url, body }) => (url.endsWith('appointment/update') && !body.dryRun ? [body] : [])),
    known: () => (store.getState() as unknown as RootState).appointments.appointmentsReducer,
    days: () => (store.getState() as unknown as RootState).calendar.data,
    asked: () => seen.findLast(({ type: name }) => /SHOW_(PROMT|INFO)/.test(name))?.payload,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await wait();
    },
    press: async (text: string) => {
      const { buttons } = seen.findLast(({ type: name }) => name === 'SHOW_PROMT')?.payload ?? {};
      buttons.find((button: { text: string }) => button.text === text).onPress();
      await wait();
    },
  };
};

beforeEach(() => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

const edited = (appointment: Appointment, more: object) => ({
  ...fieldsOf(appointment),
  id: 7,
  seen: fieldsOf(appointment),
  ...more,
});

test('changes by others while the form was open are kept', async () => {
  // Meanwhile somebody has moved the class, and a client has booked it.
  const now = { ...lesson, startDate: '2024-06-06 14:00:00', endDate: '2024-06-06 15:30:00' };
  const attendents = [...lesson.attendents, { userID: 13 }];
  const app = start({ get: { data: { ...now, attendents } } }, lesson);
  await app.send(updateAppointment(edited(lesson, { attendents: [{ userID: 11 }], notes: 'Mats' })));
  const [trial, change] = app.bodies('appointment/update');
  expect(trial.dryRun).toBe(true);
  expect(change).toMatchObject({
    dryRun: false,
    startDate: now.startDate,
    endDate: now.endDate,
    attendents: [{ userID: 11 }, { userID: 13 }],
    notes: 'Mats',
  });
  expect(change).not.toHaveProperty('seen');
});

test('a time to which a client has just moved isn’t given to another client, and isn’t cancelled without a question', async () => {
  const moved = { ...session, startDate: '2024-06-06 14:00:00', endDate: '2024-06-06 15:00:00' };
  const app = start({ get: { data: moved } }, session);
  await app.send(updateAppointment(edited(session, { attendents: [{ userID: 12 }] })));
  expect(app.saved()).toEqual([]);

  const { startDate: startDateUtc, attendents } = session;
  const row = { ...{ id: 7, type: 'appointment' }, detail: { startDateUtc, attendents } };
  const state = stateOf('trainer', {
    calendar: { data: [{ date: '2024-06-05', items: [row] }] },
    xolThingsTodo: { xolThingsTodoData: [] },
  } as unknown as Partial<RootState>);
  const removals = [
    removeAppointment({ id: session.id, known: attendents, startDateUtc }),
    getDeleteAction('appointment', '7', '2024-06-05', state, 'ClientCalendar'),
  ];
  for (const removal of removals) {
    await app.send(showInfo(''), removal);
    expect(app.bodies('appointment/remove')).toEqual([]);
    expect(app.asked()).toMatchObject({ message: expect.stringContaining('Moved in the meantime') });
  }
});

test('a colleague’s new notes are shown before they are overwritten', async () => {
  const app = start({ get: { data: { ...session, notes: 'Her knee hurts' } } }, session);
  await app.send(updateAppointment(edited(session, { notes: 'Bring a mat' })));
  expect(app.saved()).toEqual([]);
  expect(app.asked()).toMatchObject({ message: expect.stringContaining('Her knee hurts') });
  await app.send(updateAppointment(edited(app.known().data[7], { notes: 'Bring a mat' })));
  expect(app.saved()).toMatchObject([{ notes: 'Bring a mat' }]);
});

test('a time that a colleague has chosen is shown before it is replaced', async () => {
  const now = { ...session, startDate: '2024-06-06 14:00:00', endDate: '2024-06-06 15:30:00' };
  const app = start({ get: { data: now } }, session);
  const times = { startDate: '2024-06-07 10:00:00', endDate: '2024-06-07 11:30:00' };
  // The form keeps the trainer's own time, so the second save sends the same change.
  const save = updateAppointment(edited(session, times));
  await app.send(save);
  expect(app.saved()).toEqual([]);
  expect(app.asked()).toMatchObject({ message: expect.stringContaining('Jun 6') });
  await app.send(save);
  expect(app.saved()).toMatchObject([{ startDate: '2024-06-07 14:00:00' }]);
});

test.each([
  ['the place that somebody else has given away', session, [{ userID: 14 }]],
  [
    'the last place of a class, which a client has booked',
    { ...lesson, numberOfAttendeesOverride: 4 },
    [...lesson.attendents, { userID: 14 }],
  ],
])('nobody loses their place when a trainer gives a client %s', async (_, known, attendents) => {
  const app = start({ get: { data: { ...stored(known), attendents } } }, known);
  const wanted = known === session ? [{ userID: 12 }] : [...lesson.attendents, { userID: 15 }];
  await app.send(updateAppointment(edited(known, { attendents: wanted })));
  expect(app.saved()).toEqual([]);
  expect(app.asked()).toMatchObject({ message: expect.stringContaining('Something has changed in the meantime') });
  // The form shows the new client together with those whom the trainer has selected.
  expect(app.known().data[7].attendents).toEqual(attendents);
});

test('a saved appointment is shown on its new day before the calendar is reloaded', async () => {
  const response = later<Answer>();
  const answers: Record<string, Answer | Promise<Answer>> = {
    get: { data: stored(session) },
    update: response.promise,
  };
  const app = start(answers, session);
  const { startDate, endDate } = session;
  const row = { id: 7, type: 'appointment', detail: { startDate, endDate } } as CalendarItem;
  await app.send(calendarData([{ date: '2024-06-05', items: [row] }], '2024-06-03', '2024-06-09'));
  await app.send(
    updateAppointment(edited(session, { startDate: '2024-06-06 10:00:00', endDate: '2024-06-06 11:30:00' })),
  );
  answers.get = { data: stored(session, '2024-06-06') };
  response.give({ data: { code: 0 } });
  await app.send();
  expect(app.days()).toMatchObject([{ items: [] }, { date: '2024-06-06', items: [{ id: 7 }] }]);
});

test('the number of attendees fits the saved list, also if the reload fails', async () => {
  const known = { ...lesson, attendentsCount: 5 };
  const answers: Record<string, Answer> = { get: { data: stored(known) } };
  const app = start(answers, known);
  const response = later<Answer>();
  Object.assign(answers, { update: response.promise });
  await app.send(updateAppointment(edited(known, { attendents: lesson.attendents.slice(1) })));
  answers.get = { status: 503 };
  response.give({ data: { code: 0 } });
  await app.send();
  expect(app.known().data[7]).toMatchObject({ attendents: [{ userID: 12 }, { externalID: 'E1' }], attendentsCount: 4 });
});

test('a response ends only its own edit', async () => {
  const app = start({ get: { data: session } }, session);
  const edits = [7, 8].map((id) => setAppointmentScreenEditMode(id, true));
  await app.send(...edits, updateAppointment(edited(session, { notes: 'Knee' })));
  expect(app.known()).toMatchObject({ editMode: { 7: false, 8: true } });
});

test.each([
  ['who has come meanwhile', [], 'Yes', 'Booked in the meantime: Clara Vega'],
  ["all others, whom a client's calendar doesn't show", undefined, 'Yes', 'Are you sure you want to continue?'],
])('a class is cancelled only after the trainer has seen %s', async (_, known, yes, message) => {
  const clara = { userID: 11, firstName: 'Clara', lastName: 'Vega' };
  const paid = { ...lesson, attendents: [clara], appointmentType: { ...lesson.appointmentType, isPaidSession: true } };
  const app = start({ get: { data: paid } }, { ...lesson, attendents: [] });
  await app.send(removeAppointment({ id: 7, known }));
  expect(app.asked()).toMatchObject({ message });
  await app.press('No');
  expect(app.seen()).toContain('RESTORE_CALENDAR_ITEM');
  await app.press(yes);
  expect(app.bodies('appointment/remove')).toEqual([]);
  await app.press('Refund');
  expect(app.bodies('appointment/remove')).toEqual([{ id: 7, deleteAction: 'single', restoreSessionCredits: true }]);
});

test('if another screen is open by then, a question about credits names its client and appointment', async () => {
  const clara = { userID: 11, firstName: 'Clara', lastName: 'Vega' };
  const paid: Appointment = {
    ...session,
    attendents: [clara],
    appointmentType: { ...lesson.appointmentType, eventCategory: 'appointment', isPaidSession: true },
  };
  const app = start({ get: { data: paid } }, paid);
  const removing = app.send(removeAppointment({ id: 7, known: [clara] }));
  app.front.key = 'next';
  await removing;
  expect(app.asked()).toMatchObject({ message: expect.stringMatching(/^Clara Vega, Wed, Jun 5, 10:00 AM\n/) });
});

const item = { id: '7', type: 'appointment', date: '2024-06-05', newDate: '2024-06-06', showInfoBlock: true } as const;
const putBack = ['MOVE_CALENDAR_ITEM', 'CALENDAR_FORCE_UPDATE'];

test.each<[string, Appointment, Record<string, Answer>, string]>([
  ['its free times are not known', session, { getAvailableTimeslots: { status: 406 } }, 'Unable to move'],
  ['the server refuses with a code', session, { update: { data: { code: 2100 } } }, 'Unable to move'],
  ['the server refuses a class', lesson, { update: { status: 406, data: { code: 2100, message: 'Busy' } } }, 'Busy'],
])('an appointment returns to its day when %s', async (_, appointment, answers, text) => {
  const app = start({ get: { data: stored(appointment) }, ...answers }, appointment);
  await app.send(setCalendarConnection('PC'), moveAppointment(item));
  expect(app.seen()).toEqual(expect.arrayContaining(putBack));
  expect(Object.values(app.asked())).toContain(text);
});

test('a trainer is asked before an appointment is moved onto an event of their own calendar', async () => {
  const timeslots = [{ timeslot: '2024-06-06 14:00:00', availabilityStatus: 'unavailable_TrainerPersonalEvent' }];
  const day = { '2024-06-06 04:00:00': { availableCount: 0, timeslots } };
  const get = { data: { ...stored(session), notes: 'Bring a mat', attendents: [{ userID: 12 }] } };
  const app = start({ getAvailableTimeslots: { data: { dailyTimeslots: day } }, get }, session);
  await app.send(setCalendarConnection('PC'), moveAppointment(item));
  expect(app.bodies('appointment/update')).toEqual([]);
  await app.press('No');
  expect(app.seen().slice(-3)).toEqual([...putBack, 'REFRESH_CALENDAR']);
  await app.press('Yes');
  const [moved] = app.bodies('appointment/update');
  // An hour and a half, although the type's default is an hour. Changes by others are kept.
  const times = { startDate: '2024-06-06 14:00:00', endDate: '2024-06-06 15:30:00' };
  expect(moved).toMatchObject({ id: 7, appointmentTypeID: 4, locationID: 1, notes: 'Bring a mat', ...times });
  // The server removes attendees who aren't in the list.
  expect(moved.attendents).toEqual([{ userID: 12 }]);
});

test.each([
  ['an appointment', session, 'getAvailableTimeslots'],
  ['an appointment', session, 'update'],
  ['a class', lesson, 'update'],
])('of two moves of %s the newer one is applied last, however slow the first one is', async (_, appointment, path) => {
  const slow = later<Answer>();
  const answers: Record<string, Answer | Promise<Answer>> = {
    get: { data: stored(appointment) },
    [path]: slow.promise,
  };
  const app = start(answers, appointment);
  await app.send(setCalendarConnection('PC'), moveAppointment(item));
  answers[path] = { data: { code: 0 } };
  await app.send(moveAppointment({ ...item, date: item.newDate, newDate: '2024-06-07' }));
  slow.give({ data: { code: 0 } });
  await app.send();
  expect(app.saved().map(({ startDate }) => startDate)).toEqual(['2024-06-06 14:00:00', '2024-06-07 14:00:00']);
});

test.each([
  [
    'an edit',
    updateAppointment(
      edited(lesson, {
        attendents: [{ userID: 12 }, { userID: 13 }, { userID: 14 }, { externalID: 'E1' }],
        endDate: '2024-06-05 11:00:00',
        notes: 'Mats',
      }),
    ),
    {
      startDate: '2024-06-05 10:00:00',
      endDate: '2024-06-05 11:00:00',
      notes: 'Mats',
      // The server couldn't book the client with the id 14.
      attendents: [{ userID: 12, firstName: 'Ben' }, { userID: 13 }, { externalID: 'E1', firstName: 'Eve' }],
    },
  ],
  [
    'a move',
    moveAppointment(item),
    { startDate: '2024-06-06 10:00:00', startDateUtc: '2024-06-06 14:00:00', endDate: '2024-06-06 11:30:00' },
  ],
])('%s that was saved is shown if the appointment can’t be reloaded', async (_, save, shown) => {
  const attendents = [{ userID: 11 }, { userID: 12, firstName: 'Ben' }, { externalID: 'E1', firstName: 'Eve' }];
  const known = { ...lesson, attendents, startDateUtc: '2024-06-05 14:00:00' };
  const slow = later<Answer>();
  const answers: Record<string, Answer | Promise<Answer>> = { get: { data: stored(known) }, update: slow.promise };
  const app = start(answers, known);
  await app.send(save);
  answers.get = { status: 504 };
  slow.give({ data: { code: 0, addUserErrors: [{ userID: 14, errorCode: 2100 }] } });
  await app.send();
  expect(app.known().data[7]).toMatchObject(shown);
  expect(Object.values(app.asked() ?? {})).not.toContain('Unable to open');
});

test('a series shows one message about busy days, failed bookings and clients without credits', async () => {
  const busy = [11, 12].map((userID) => ({ userID, errorCode: 2100 }));
  const addUserErrors = [...busy, { userID: 12, errorCode: 2106 }, { userID: 12, errorCode: 2106 }];
  const app = start({ addSeries: { data: { code: 0, ids: [1, 2], addUserErrors } } }, lesson);
  const dates = [5, 12, 19].map((day) => ({ startDate: toUtc(`${day}:00`), endDate: toUtc(`${day}:30`) }));
  await app.send(addRepeatAppointment({ data: { attendents: [{ userID: 11 }, { userID: 12 }] }, dates }));
  expect(app.asked()).toMatchObject({
    message: expect.stringMatching(
      /1 appointment time slot overlaps.*\n.*2 bookings failed.*1 client was.*book what is missing again/s,
    ),
    buttons: [{ text: 'Send Offer' }, { text: 'Cancel' }],
  });
});

test.each([
  ['an appointment', 'add', addAppointments],
  ['a series', 'addSeries', (data: object, dates: AppointmentTimes[]) => addRepeatAppointment({ data, dates })],
])('%s whose response got lost is found in the calendar, and missing clients are reported', async (_, path, add) => {
  const times = { startDate: lesson.startDate, endDate: lesson.endDate };
  const there = { ...lesson, attendents: [{ userID: 11 }] };
  const app = start({ [path]: { status: 504 }, getCalendar: { data: { appointments: [there] } } }, lesson);
  const data = { appointmentTypeID: 4, attendents: [{ userID: 11 }, { userID: 12 }] };
  const dates = [{ startDate: formatDateToLocal(times.startDate), endDate: formatDateToLocal(times.endDate) }];
  await app.send(add(data, dates));
  expect(app.bodies(`appointment/${path}`)).toHaveLength(1);
  expect(app.asked()).toMatchObject({ message: expect.stringContaining("1 appointment wasn't added") });
});

test.each([
  ['with a client', [{ userID: 11 }]],
  ['without clients', []],
])('a series %s whose response got lost reports only how many days are missing', async (_, attendents) => {
  const first = { ...stored(lesson), attendents, isRecurring: true };
  const app = start({ addSeries: { status: 504 }, getCalendar: { data: { appointments: [first] } } }, lesson);
  const dates = ['05', '12', '19'].map((day) => ({
    startDate: `2024-06-${day} 10:00:00`,
    endDate: `2024-06-${day} 11:30:00`,
  }));
  await app.send(addRepeatAppointment({ data: { appointmentTypeID: 4, attendents, isRecurring: true }, dates }));
  expect(app.asked()?.message.trim()).toBe("2 appointments weren't added");
});

test('a single appointment isn’t mistaken for the series whose request has failed', async () => {
  const app = start({ addSeries: { status: 500 }, getCalendar: { data: { appointments: [session] } } }, session);
  const dates = [5, 12].map((day) => ({
    startDate: formatDateToLocal(`2024-06-${day} 10:00:00`),
    endDate: formatDateToLocal(`2024-06-${day} 11:30:00`),
  }));
  const data = { appointmentTypeID: 4, attendents: [{ userID: 11 }], isRecurring: true };
  await app.send(addRepeatAppointment({ data, dates }));
  expect(app.asked()).toMatchObject({ title: 'Unable to save' });
});

test('an appointment that is moved back during the first move ends on its old day', async () => {
  const slow = later<Answer>();
  const answers: Record<string, Answer | Promise<Answer>> = { get: { data: stored(session) }, update: slow.promise };
  const app = start(answers, session);
  const back = { ...item, date: item.newDate, newDate: item.date };
  await app.send(moveAppointment(item));
  await app.send(moveAppointment(back));
  answers.get = { data: stored(session, item.newDate) };
  slow.give({ data: { code: 0 } });
  await app.send();
  expect(app.bodies('appointment/update').map(({ startDate }) => startDate.slice(0, 10))).toEqual([
    item.newDate,
    item.date,
  ]);
});

test.each<[string, Answer, string]>([
  ['has worked when somebody else was faster', { status: 404 }, removeAppt.type],
  ['has failed when the appointment is in progress', { status: 406, data: { code: 2104 } }, 'SHOW_INFO'],
])('a cancellation %s', async (_, remove, outcome) => {
  const app = start({ get: { data: session }, remove }, session);
  await app.send(removeAppointment({ id: 7, known: session.attendents }));
  const outcomes = app.seen().filter((name) => name === 'SHOW_INFO' || name === removeAppt.type);
  expect(outcomes).toEqual([outcome]);
});
