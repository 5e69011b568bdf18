import { applyMiddleware, combineReducers, createStore } from 'redux';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { enumerateDaysBetweenDates } from '@/common/dates/timeHelpers';
import { closeScreen, navigateBack } from '@/common/navigation/actions';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { menuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { addMenuEpics } from '@/feature/schedule/addMenu/epics';
import { menuReducer } from '@/feature/schedule/addMenu/reducer';
import {
  appointmentsData,
  bookedAppointmentData,
  fetchAppointment,
  fetchAssociatedAppointments,
  getAppointmentAvailableTime,
  selfBookAppointment,
  selfBookReschedule,
  selfBookSchedule,
  selfRescheduleAppointment,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
  xolSelfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { AvailabilityService } from '@/feature/schedule/appointments/availabilityService';
import { xolAppointmentEpics } from '@/feature/schedule/appointments/epics/club';
import { selfBookingEpics } from '@/feature/schedule/appointments/epics/selfBooking';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { getQMAvailableTimesByLocalDate, getQmAvailableDates } from '@/feature/schedule/appointments/selectors';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import type { AvailabilityRequest, DailyTimeslots } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { CalendarService } from '@/feature/schedule/calendar/service';

/** The screen in front. */
const screen: { name: string; params: object; below: object[] } = { name: 'Main', params: {}, below: [] };

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const service = new RequestService('https://api.test');
  const services: any = {
    appointmentsService: new AppointmentsService(service),
    AvailabilityService: new AvailabilityService(service),
    calendarService: new CalendarService(service),
    User: { id: () => 21 },
    InfoBlock: { showAddedBlock: jest.fn(), showBookedBlock: jest.fn() },
    NavigationService: {
      selectors: {
        currentScreenKey: () => screen.name,
        currentScreenName: () => screen.name,
        currentScreenParams: () => screen.params,
        getSnapshot: () => ({ routes: screen.below }),
      },
    },
  };
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ appointments: appointmentsRootReducer, menu: menuReducer, log }),
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(addMenuEpics, selfBookingEpics, xolAppointmentEpics));
  return {
    sent,
    seen,
    state: () => ({ ...stateOf('fullClient'), ...store.getState() }) as RootState,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

const ask = (more: Partial<AvailabilityRequest> = {}) =>
  getAppointmentAvailableTime({
    trainerID: 5,
    clientID: 11,
    locationID: 1,
    appointmentTypeID: 1,
    startTime: '2024-06-03 04:00:00',
    endTime: '2024-06-10 04:00:00',
    ...more,
  });
const day = (date: string, ...times: string[]): DailyTimeslots => ({
  [date]: {
    availableCount: times.length,
    timeslots: times.map((timeslot) => ({ timeslot, availabilityStatus: 'available' })),
  },
});

test('each day has its free times, also when the clocks change and at any start of the range', async () => {
  const FORMAT = 'YYYY-MM-DD HH:mm:ss';
  const app = start(({ body }) => {
    const dailyTimeslots: DailyTimeslots = {};
    // The last hour of a longer day isn't another day.
    const end = dayjs.utc(body.endTime).subtract(1, 'hour');
    for (let time = dayjs.utc(body.startTime); time.isBefore(end); time = time.add(24, 'hour')) {
      Object.assign(dailyTimeslots, day(time.format(FORMAT), time.format(FORMAT)));
    }
    return { data: { dailyTimeslots } };
  });
  await app.send(ask({ startTime: '2024-04-05 03:00:00', endTime: '2025-04-10 04:00:00' }));
  // In Santiago 7 April has an hour more, at its end, and 8 September begins at one o'clock.
  expect(app.sent.map(({ body }) => body.startTime)).toEqual([
    '2024-04-05 03:00:00',
    '2024-04-07 04:00:00',
    '2024-09-09 03:00:00',
    '2025-04-06 04:00:00',
  ]);
  const days = enumerateDaysBetweenDates('2024-04-05', '2025-04-09');
  expect(getQmAvailableDates(5, 1, 1)(app.state())).toEqual(days);
  const timesOn = (date: string, place: number | null) =>
    getQMAvailableTimesByLocalDate(5, place, 1, date)(app.state()).availableCount;
  expect(days.filter((date) => timesOn(date, 1) !== 1)).toEqual([]);
  expect(timesOn('2024-04-07', null)).toBe(0);
});

test('a day without free times has an empty list, even if the server leaves it out', async () => {
  const app = start(() => ({ data: { dailyTimeslots: { '2024-06-03 04:00:00': { availableCount: 0 } } } }));
  await app.send(ask());
  expect(getQMAvailableTimesByLocalDate(5, 1, 1, '2024-06-03')(app.state()).timeslots).toEqual([]);
});

test('a late response changes neither newer data nor a closed menu', async () => {
  const answers = [later<object>(), later<object>(), later<object>()];
  let next = 0;
  const app = start(async () => ({ data: await answers[next++].promise }));
  const times = (time: string) => ({
    dailyTimeslots: day('2024-06-03 04:00:00', time),
    duration: 60,
    startTimes: [time],
  });
  await app.send(ask(), ask());
  answers[1].give(times('2024-06-03 15:00:00'));
  answers[0].give(times('2024-06-03 12:00:00'));
  await app.send();
  const [slot] = getQMAvailableTimesByLocalDate(5, 1, 1, '2024-06-03')(app.state()).timeslots;
  expect(slot.timeslot).toBe('2024-06-03 15:00:00');

  const club = { appointmentTypeExternalID: 'PT', levelID: '1', externalApplicationID: 'A', userID: 21 };
  await app.send(xolGetAppointmentAvailableTime({ ...club, trainerExternalID: 'T' }, '2024-06-03'), menuClose());
  answers[2].give(times('2024-06-03 12:00:00'));
  await app.send();
  expect(app.state().appointments.appointmentAvailabilityReducer.startTimes).toEqual([]);
  expect(app.state().appointments.qmAvailabilityReducer.availableTimes).toEqual({});
});

test.each([
  ['no answer, which is no refused booking', 504, false],
  ['a refusal', 406, true],
])('free times that can’t be loaded show the right error: %s', async (_, status, showsMessage) => {
  const app = start(() => ({ status, data: { code: 2100, message: 'Closed' } }));
  await app.send(ask());
  expect(app.seen.some(({ type }) => type === showInfo.type)).toBe(showsMessage);
  expect(app.state().appointments.qmAvailabilityReducer.fetchStatus.status).toBe(Status.Error);
});

const own = selfBookAppointment({
  trainerID: 5,
  clientID: 11,
  locationID: 1,
  appointmentTypeID: 1,
  appointmentTime: '2024-06-03 15:00:00',
});
const club = xolSelfBookAppointment({
  externalApplicationID: 'A',
  externalTrainerID: 'T',
  clientID: 21,
  externalAppointmentTypeID: 'PT',
  appointmentTime: '2024-06-03 15:00:00',
  levelID: '1',
});

test.each([
  ["the business's own", own],
  ["the club's", club],
])('%s booking is sent once after several presses, and shows why it is refused', async (_, book) => {
  let answer: { status: number; data?: object } = { status: 406, data: { code: 2100, message: 'Just taken' } };
  const app = start(() => answer);
  await app.send(book, book, book);
  expect(app.sent).toHaveLength(1);
  expect(app.seen).toContainEqual(
    expect.objectContaining({
      payload: expect.objectContaining({ title: expect.stringContaining('book appointment'), message: 'Just taken' }),
    }),
  );
  const { appointmentAvailabilityReducer, qmAvailabilityReducer } = app.state().appointments;
  expect([appointmentAvailabilityReducer.errorCode, qmAvailabilityReducer.fetchStatus.errorCode]).toContain(2100);

  answer = { status: 200 };
  await app.send(book, book);
  expect(app.sent).toHaveLength(2);
  const follows = ['REFRESH_CALENDAR', ...(book === own ? [fetchCreditList.type] : [])];
  expect(app.seen.map(({ type }) => type).slice(-3)).toEqual(expect.arrayContaining(follows));
});

test.each([
  ["the business's own", own],
  ["the club's", club],
  ['that from the free times', selfBookSchedule(own.payload.data)],
])('%s booking whose response got lost is found in the calendar, and doesn’t show an error', async (_, book) => {
  const detail = { startDate: '2024-06-03 15:00:00', endDate: '2024-06-03 16:00:00' };
  const calendar = [{ date: '2024-06-03', items: [{ id: 9, type: 'appointmentV2', detail }] }];
  const data = {
    id: 9,
    ...detail,
    userID: 5,
    levelID: '1',
    appointmentType: { appointmentTypeID: 1, externalID: 'PT' },
  };
  const app = start(({ url }) => {
    if (/getList/.test(url)) return { data: { calendar } };
    return /appointment\/get$/.test(url) ? { data } : { status: 504 };
  });
  await app.send(book);
  expect(app.seen.map(({ type }) => type)).toContain('REFRESH_CALENDAR');
  expect(app.seen.map(({ type }) => type)).not.toContain('SHOW_INFO');
});

const time = '2024-06-03 15:00:00';
test.each([
  ["the business's own", selfRescheduleAppointment(7, time)],
  ["the club's", xolSelfRescheduleAppointment('A', 7, time, 21)],
  ['that from the free times', selfBookReschedule({ appointmentId: 7, dateTime: time })],
])('after a lost response the appointment shows whether %s reschedule has succeeded', async (_, reschedule) => {
  let startDate = time;
  const app = start(({ url }) => (url.endsWith('/get') ? { data: { id: 7, startDate } } : { status: 500 }));
  const isFailure = () => app.seen.some(({ type }) => type === 'SHOW_INFO');
  await app.send(reschedule);
  expect(isFailure()).toBe(false);
  expect(app.seen).toContainEqual(inPlace(fetchAppointment(7)));
  startDate = '2024-06-04 15:00:00';
  await app.send(reschedule);
  expect(isFailure()).toBe(true);
});

test.each([
  ["the business's own", selfRescheduleAppointment(7, time)],
  ["the club's", xolSelfRescheduleAppointment('A', 7, time, 21)],
  ['that from the free times', selfBookReschedule({ appointmentId: 7, dateTime: time })],
])('a rescheduled appointment has its new time before it is reloaded: %s', async (_, reschedule) => {
  const old = { startDate: '2024-06-02 10:00:00', endDate: '2024-06-02 10:45:00', startDateUtc: '2024-06-02 14:00:00' };
  const held = { id: 7, userID: 5, appointmentSource: 'quillmoor' as const, ...old };
  const atServer = { id: 7, startDate: old.startDateUtc };
  const app = start(({ url }) => ({ data: url.endsWith('/get') ? atServer : { code: 0 } }));
  await app.send(appointmentsData({ 7: held }), reschedule);
  const begin = dayjs.utc(time).local();
  expect(app.state().appointments.appointmentsReducer.data[7]).toMatchObject({
    startDateUtc: time,
    startDate: begin.format('YYYY-MM-DD HH:mm:ss'),
    endDate: begin.add(45, 'minute').format('YYYY-MM-DD HH:mm:ss'),
  });
});

test.each([
  ["the business's own", own, 'APPOINTMENT_AVAILABILITY_PICKER'],
  ["the club's", club, 'XOL_APPOINTMENT_AVAILABILITY_PICKER'],
] as const)(
  'another booking can be made during a slow one, %s, whose page stays open until its response',
  async (_, book, page) => {
    const slow = [later<{ status: number }>(), later<{ status: number }>()];
    let next = 0;
    const app = start(() => slow[next++].promise);
    const pages = () => app.state().menu.menuStack.length;
    const another = { ...book, payload: { data: { ...book.payload.data, appointmentTime: '2024-06-04 15:00:00' } } };

    await app.send(submenuOpen(page, {}), book, menuClose(), submenuOpen(page, {}), another);
    expect(app.sent.map(({ body }) => body.appointmentTime)).toEqual(['2024-06-03 15:00:00', '2024-06-04 15:00:00']);
    slow[0].give({ status: 200 });
    await app.send();
    expect(pages()).toBe(1);
    slow[1].give({ status: 200 });
    await app.send();
    expect(pages()).toBe(0);
  },
);

test.each([
  ['the free times that asked', 'AppointmentSelfBookSlots', { appointmentId: 1 }, [], navigateBack.type],
  ['those of another type', 'AppointmentSelfBookSlots', { appointmentId: 2 }, [], undefined],
  [
    'those for another time of a booked one',
    'AppointmentSelfBookSlots',
    { appointmentId: 1, editAppointmentId: 7 },
    [],
    undefined,
  ],
  ['a message that was opened from the home', 'MessengerThreadV4', { appointmentId: 1 }, [], undefined],
  ['a message that was opened over them', 'MessengerThreadV4', {}, [{ appointmentId: 1 }], closeScreen.type],
])('a slow booking with %s in front closes only its own free times', async (_, name, params, covered, closing) => {
  const slow = later<{ status: number }>();
  const app = start(() => slow.promise);
  await app.send(selfBookSchedule(own.payload.data));
  const below = covered.map((one) => ({ key: 'Slots', name: 'AppointmentSelfBookSlots', params: one }));
  Object.assign(screen, { name, params, below });
  slow.give({ status: 200 });
  await app.send();
  const types = app.seen.map(({ type }) => type);
  expect(types.find((type) => type === navigateBack.type || type === closeScreen.type)).toBe(closing);
  expect(app.state().appointments.qmAvailabilityReducer.fetchStatus.status).toBe(Status.Success);
  expect(types).toEqual(expect.arrayContaining([fetchCreditList.type, 'REFRESH_CALENDAR']));
});

test.each([
  ['the free times that asked', 'SelectSlotScreen', { externalAppointmentTypeID: 'PT', eventLevelID: '1' }, true],
  ['those of another level', 'SelectSlotScreen', { externalAppointmentTypeID: 'PT', eventLevelID: '2' }, false],
  ['the home', 'Main', {}, false],
])(
  'a booking with the club, with %s in front, opens its dialog only over its own free times',
  async (_, name, params, opens) => {
    const slow = later<{ status: number; data?: object }>();
    const app = start(() => slow.promise);
    const summary = { name: 'Training', startTime: '', endTime: '', bookedDate: '', duration: '', location: '' };
    await app.send(bookedAppointmentData(summary), club);
    Object.assign(screen, { name, params });
    slow.give({ status: 200, data: { code: 0 } });
    await app.send();
    const popups = app.seen.filter(({ payload }) => payload?.name === 'AppointmentBookedPopup');
    expect(popups.map(({ payload }) => payload.params.name)).toEqual(opens ? ['Training'] : []);
    expect(app.seen.some(({ type }) => type === navigateBack.type)).toBe(opens);
  },
);

test('a code is a refusal, also with a successful status', async () => {
  Object.assign(screen, { name: 'SelectSlotScreen', params: { externalAppointmentTypeID: 'PT', eventLevelID: '1' } });
  const app = start(() => ({ status: 200, data: { code: 2100, message: 'Just taken' } }));
  await app.send(club);
  expect(app.seen.some(({ payload }) => payload?.message === 'Just taken')).toBe(true);
  expect(app.seen.some(({ type }) => type === navigateBack.type)).toBe(false);
});

test('a failed booking names its time if the user has selected another one', async () => {
  Object.assign(screen, { name: 'SelectSlotScreen', params: {} });
  const slow = later<{ status: number; data?: object }>();
  const app = start(() => slow.promise);
  const summary = { name: 'Training', startTime: '10:00 AM', endTime: '', bookedDate: '', duration: '', location: '' };
  await app.send(bookedAppointmentData(summary), club);
  screen.name = 'Main';
  slow.give({ status: 200, data: { code: 2100, message: 'Just taken' } });
  await app.send();
  expect(app.seen.some(({ payload }) => payload?.message === 'Training, 10:00 AM\nJust taken')).toBe(true);
});

test.each([
  ["the business's own", own, 'APPOINTMENT_AVAILABILITY_PICKER'],
  ["the club's", club, 'XOL_APPOINTMENT_AVAILABILITY_PICKER'],
  ['that from the free times', selfBookSchedule(own.payload.data), undefined],
] as const)(
  'a refused booking names its time after the user has selected another one: %s booking',
  async (_, book, page) => {
    screen.name = page ? 'Main' : 'AppointmentSelfBookSlots';
    const slow = later<{ status: number; data?: object }>();
    const app = start(() => slow.promise);
    await app.send(...(page ? [submenuOpen(page, {})] : []), book);
    await app.send(...(page ? [menuClose(), submenuOpen(page, {})] : []));
    screen.name = 'Main';
    slow.give({ status: 406, data: { message: 'Just taken' } });
    await app.send();
    const told = `${getFormatDateTime('2024-06-03 15:00:00', true)}\nJust taken`;
    expect(app.seen.flatMap(({ payload }) => payload?.message ?? [])).toEqual([told]);
  },
);

test('a club’s list of appointments is shown on the home once the server responds again', async () => {
  let answer = { status: 504, data: {} as object };
  const app = start(() => answer);
  await app.send(fetchAssociatedAppointments('HC-1', 21));
  answer = { status: 200, data: { appointments: [{ externalAppointmentTypeID: 'PT', eventLevelID: '1' }] } };
  await app.send(refreshCalendar());
  expect(app.state().appointments.associatedAppointmentReducer.appointments).toHaveLength(1);
});
