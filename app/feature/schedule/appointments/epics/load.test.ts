import { applyMiddleware, combineReducers, createStore } from 'redux';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { fullRefreshApp } from '@/core/appState/actions';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { QlUsage } from '@/core/usage/qlUsage';
import {
  appointmentsData,
  associatedAppointments,
  fetchAppointment,
  fetchAssociatedAppointments,
  refreshOpenAppointments,
  setAppointmentScreenEditMode,
  toggleLoadingAssociatedAppointments,
} from '@/feature/schedule/appointments/actions';
import { loadEpics } from '@/feature/schedule/appointments/epics/load';
import { appointmentsRootReducer, persist } from '@/feature/schedule/appointments/reducer';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import type { AppointmentsState, AssociatedAppointment } from '@/feature/schedule/appointments/types';
import { BillingService } from '@/feature/training/workoutVideo/service';

const call = {
  id: 7,
  userID: 5,
  startDate: '2024-06-05 14:00:00',
  endDate: '2024-06-05 14:45:00',
  appointmentSource: 'quillmoor' as const,
  actionInfo: { isVideoCall: true },
};

const start = (answer: Parameters<typeof fakeServer>[0], inFront = 7) => {
  const sent = fakeServer(answer);
  const service = new RequestService('https://api.test');
  const selectors = {
    currentScreenName: () => 'Appointment',
    currentScreenParams: () => ({ id: inFront }),
    getSnapshot: () => ({ routes: [{ name: 'Main' }, { name: 'Appointment', params: { id: inFront } }] }),
  };
  const services: any = {
    appointmentsService: new AppointmentsService(service),
    billingService: new BillingService(service),
    NavigationService: { selectors },
    QlUsage,
  };
  const seen: string[] = [];
  const messages: unknown[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action.type);
    if (showInfo.match(action)) messages.push(action.payload.message);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ appointments: appointmentsRootReducer, log }),
    applyMiddleware(middleware),
  );
  middleware.run(loadEpics);
  return {
    sent,
    seen,
    messages,
    known: (): AppointmentsState['appointmentsReducer'] => store.getState().appointments.appointmentsReducer,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

test('an opened video call shows whether it can be paid, until it is reloaded', async () => {
  let avaliable = false;
  const app = start(({ url }) => ({ data: url.includes('billing') ? { avaliable } : call }));
  await app.send(fetchAppointment(7));
  expect(app.sent.at(-1)?.body).toEqual({ type: 'videoCall', amount: 45 });
  await app.send(appointmentsData({ 7: { ...call, notes: 'new' } }));
  expect(app.known()).toMatchObject({ data: { 7: { notes: 'new', notEnoughCredit: true } }, isLoading: { 7: false } });
  avaliable = true;
  await app.send(fetchAppointment(7));
  expect(app.known().data[7].notEnoughCredit).toBe(false);
});

test('an appointment without an end lasts as long as its type', async () => {
  const { endDate: _, ...endless } = call;
  const app = start(({ url }) => ({
    data: url.includes('billing') ? {} : { ...endless, appointmentType: { duration: 45 } },
  }));
  await app.send(fetchAppointment(7));
  expect(app.sent.at(-1)?.body).toEqual({ type: 'videoCall', amount: 45 });
});

test('a failure of an appointment that the user has left doesn’t affect the next one', async () => {
  const left = later<{ data: object }>();
  const answers = [left.promise, new Promise<never>(() => undefined)];
  const app = start(() => answers.shift() ?? { data: {} });
  await app.send(fetchAppointment(7), fetchAppointment(8));
  left.give({ data: { ...call, actionInfo: {} } });
  await app.send();
  expect(app.known().isLoading).toEqual({ 7: false, 8: true });
});

test('an appointment that was never opened shows why it can’t open without a connection', async () => {
  const app = start(() => {
    throw Object.assign(new Error('Network Error'), { isAxiosError: true });
  });
  await app.send(fetchAppointment(7));
  expect(app.messages).toEqual([strings.dialogs.errorNoConnection]);
});

test('a stored appointment opens without a loading indicator, and a club’s list is there after a restart', async () => {
  const app = start(() => new Promise<never>(() => undefined));
  await app.send(appointmentsData({ 7: call }), inPlace(fetchAppointment(7)));
  expect(app.known().isLoading).toEqual({ 7: false });

  const offered = [
    fetchAssociatedAppointments('HC-1', 21),
    associatedAppointments([{ name: 'Massage' } as AssociatedAppointment]),
    toggleLoadingAssociatedAppointments(true),
  ];
  const state = offered.reduce(appointmentsRootReducer, appointmentsRootReducer(undefined, { type: '' }));
  expect((await afterRestart(persist, state))?.associatedAppointmentReducer).toMatchObject({
    externalApplicationID: 'HC-1',
    appointments: [{ name: 'Massage' }],
    isLoadingAssociatedAppointments: false,
  });
});

test('without a connection a stored appointment stays open, but is removed after a change', async () => {
  const app = start(() => ({ status: 504 }));
  await app.send(appointmentsData({ 7: call }), inPlace(fetchAppointment(7)));
  expect(app.known().data).toEqual({ 7: call });
  expect(app.seen).not.toContain('SHOW_INFO');
  await app.send(fetchAppointment(7));
  expect(app.known().data).toEqual({});
  expect(app.seen).toContain('SHOW_INFO');
});

test('after a change of time zone the stored appointments have the new local times', async () => {
  const app = start(() => new Promise<never>(() => undefined));
  const startDateUtc = '2024-06-05 20:00:00';
  await app.send(appointmentsData({ 7: { ...call, startDateUtc }, 8: { ...call, id: 8 } }), fullRefreshApp());
  const begin = dayjs.utc(startDateUtc).local();
  expect(app.known().data).toMatchObject({
    7: { startDate: begin.format(APIDateTimeFormat), endDate: begin.add(45, 'minute').format(APIDateTimeFormat) },
    8: { startDate: call.startDate },
  });
});

test('the newest response counts, and no loading indicator is left after a restart', async () => {
  const answers = [later<{ data: object }>(), later<{ data: object }>()];
  let next = 0;
  const app = start(() => answers[next++].promise);
  await app.send(fetchAppointment(7), fetchAppointment(7));
  const [transform] = persist.transforms ?? [];
  expect(app.known().isLoading).toMatchObject({ 7: true });
  expect(transform.onPersist(app.known(), '', {} as AppointmentsState)).toMatchObject({ isLoading: {} });

  answers[1].give({ data: { ...call, actionInfo: {}, notes: 'new' } });
  await app.send();
  answers[0].give({ data: { ...call, actionInfo: {}, notes: 'old' } });
  await app.send();
  expect(app.known()).toMatchObject({ data: { 7: { notes: 'new' } }, isLoading: { 7: false } });
});

test('an open appointment shows changes by others, but not while the user is editing it', async () => {
  const times = { startDate: '2024-06-07 14:00:00', endDate: '2024-06-07 14:45:00' };
  let answer: object = { ...call, ...times, actionInfo: {} };
  const app = start(() => ({ data: answer }));
  await app.send(appointmentsData({ 7: call }), setAppointmentScreenEditMode(7, true), refreshOpenAppointments());
  expect(app.sent).toEqual([]);
  await app.send(setAppointmentScreenEditMode(7, false));
  expect(app.known().data[7].startDate).toContain('2024-06-07');
  answer = { code: 999 };
  // The app was killed, and reopens this appointment.
  await app.send(fullRefreshApp());
  expect(app.known().data).toEqual({});
});

test('a late response replaces neither newer data nor an edit of an open appointment', async () => {
  const answers = [1, 2, 3, 4].map(() => later<{ data: object }>());
  let next = 0;
  const app = start(() => answers[next++].promise);
  const give = (index: number, notes: string) => answers[index].give({ data: { ...call, actionInfo: {}, notes } });
  await app.send(appointmentsData({ 7: call }), refreshOpenAppointments(), refreshOpenAppointments());
  give(1, 'new');
  await app.send();
  give(0, 'old');
  await app.send();
  expect(app.known().data[7].notes).toBe('new');

  await app.send(refreshOpenAppointments(), setAppointmentScreenEditMode(7, true));
  await app.send(appointmentsData({ 7: { ...call, notes: 'edited' } }), setAppointmentScreenEditMode(7, false));
  give(2, 'old');
  await app.send();
  expect(app.known().data[7].notes).toBe('edited');
  give(3, 'newest');
  await app.send();
  expect(app.known().data[7].notes).toBe('newest');
});

test.each<[string, object, number, string[]]>([
  [
    'leaves its screen',
    { status: 403, data: { code: 403 } },
    7,
    ['SHOW_INFO', 'QLNavigation@NAVIGATE_BACK', 'APPOINTMENT_REMOVE_ITEM', 'REFRESH_CALENDAR'],
  ],
  ['leaves no other', { status: 500 }, 8, ['SHOW_INFO', 'REFRESH_CALENDAR']],
  ['says nothing of one that is gone', { data: { code: 999 } }, 7, ['APPOINTMENT_REMOVE_ITEM', 'CALENDAR_ITEM_READ']],
])('an appointment that can’t be loaded %s', async (_, answer, inFront, actions) => {
  const app = start(() => answer, inFront);
  await app.send(fetchAppointment(7));
  expect(app.seen.filter((type) => !/^@@|TOGGLE|FETECH/.test(type))).toEqual(actions);
});

test('an older response to the reload of the open appointments doesn’t replace a newer one', async () => {
  const older = later<{ data: object }>();
  const answers = [older.promise, { data: { ...call, actionInfo: {}, notes: 'new' } }];
  const app = start(() => answers.shift() ?? { data: {} });
  await app.send(appointmentsData({ 7: call }), refreshOpenAppointments());
  // This follows a change, for example when the trainer has checked an attendee in.
  await app.send(inPlace(fetchAppointment(7)));
  older.give({ data: { ...call, actionInfo: {}, notes: 'old' } });
  await app.send();
  expect(app.known().data[7].notes).toBe('new');
});
