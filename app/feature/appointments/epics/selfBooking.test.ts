import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { menuClose } from '@/feature/addMenu/actions';
import { addMenuEpics } from '@/feature/addMenu/epics';
import { menuReducer } from '@/feature/addMenu/reducer';
import {
  getAppointmentAvailableTime,
  selfBookAppointment,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
} from '@/feature/appointments/actions';
import { xolAppointmentEpics } from '@/feature/appointments/epics/club';
import { selfBookingEpics } from '@/feature/appointments/epics/selfBooking';
import { appointmentsRootReducer } from '@/feature/appointments/reducer';
import { getQMAvailableTimesByLocalDate, getQmAvailableDates } from '@/feature/appointments/selectors';
import { AppointmentsService, AvailabilityService } from '@/feature/appointments/service';
import type { AvailabilityRequest, DailyTimeslots } from '@/feature/appointments/types';

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const service = new RequestService('https://api.test');
  const services: any = {
    appointmentsService: new AppointmentsService(service),
    AvailabilityService: new AvailabilityService(service),
    InfoBlock: { showAddedBlock: jest.fn(), showBookedBlock: jest.fn() },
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

test('where the clocks change, times are asked in two parts whose days begin at local midnight', async () => {
  // In Santiago the clocks go back at the end of 6 April 2024.
  const app = start(({ body }) => ({ data: { dailyTimeslots: day(body.startTime, body.startTime) } }));
  await app.send(ask({ startTime: '2024-04-05 03:00:00', endTime: '2024-04-12 04:00:00' }));
  expect(app.sent.map(({ body }) => [body.startTime, body.endTime])).toEqual([
    ['2024-04-05 03:00:00', expect.stringMatching(/^2024-04-07 0[23]:59:59$/)],
    ['2024-04-07 04:00:00', '2024-04-12 04:00:00'],
  ]);
  expect(getQmAvailableDates(5, 1, 1)(app.state())).toEqual(['2024-04-05', '2024-04-07']);
  expect(getQMAvailableTimesByLocalDate(5, 1, 1, '2024-04-07')(app.state()).availableCount).toBe(1);
  expect(getQMAvailableTimesByLocalDate(5, null, 1, '2024-04-07')(app.state()).availableCount).toBe(0);
});

test('a late answer overwrites neither the newer one nor a closed menu', async () => {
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
])('%s booking is sent once however often it is confirmed, and tells why it is refused', async (_, book) => {
  let answer: { status: number; data?: object } = { status: 406, data: { code: 2100, message: 'Just taken' } };
  const app = start(() => answer);
  await app.send(book, book, book);
  expect(app.sent).toHaveLength(1);
  expect(app.seen).toContainEqual(
    expect.objectContaining({
      payload: expect.objectContaining({ title: 'Unable to book appointment', message: 'Just taken' }),
    }),
  );
  const { appointmentAvailabilityReducer, qmAvailabilityReducer } = app.state().appointments;
  expect([appointmentAvailabilityReducer.errorCode, qmAvailabilityReducer.fetchStatus.errorCode]).toContain(2100);

  answer = { status: 200 };
  await app.send(book, book);
  expect(app.sent).toHaveLength(2);
  expect(app.seen.map(({ type }) => type).slice(-2)).toEqual(expect.arrayContaining(['REFRESH_CALENDAR']));
});
