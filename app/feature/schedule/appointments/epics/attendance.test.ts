import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import {
  appointmentsData,
  cancelCheckInClass,
  checkInIntoClass,
  fetchUnsyncedAttendants,
  markAppointmentAsAttended,
} from '@/feature/schedule/appointments/actions';
import { attendanceEpics } from '@/feature/schedule/appointments/epics/attendance';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import type { AppointmentsState } from '@/feature/schedule/appointments/types';

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const done = jest.fn();
  const said: unknown[] = [];
  const log = (slice = null, { type, payload }: any) => {
    if (type === 'SHOW_INFO') said.push([payload.title, payload.message]);
    if (type === 'FETECH_APPOINTMENT') said.push('read again');
    return slice;
  };
  const middleware = createEpicMiddleware({
    appointmentsService: new AppointmentsService(new RequestService('https://api.test')),
    InfoBlock: { showAttendedBlock: done, showDoneBlock: done },
    User: require('@/common/user/selectors'),
  } as any);
  const fixed = Object.fromEntries(Object.entries(stateOf('fullClient')).map(([key, slice]) => [key, () => slice]));
  const store = createStore(
    combineReducers({ ...fixed, appointments: appointmentsRootReducer, log }),
    applyMiddleware(middleware),
  );
  middleware.run(attendanceEpics);
  return {
    sent,
    said,
    done,
    known: () => (store.getState() as any).appointments as AppointmentsState,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

test('of those who are marked each is sent, a refusal is told once, and the others are read again', async () => {
  const app = start(({ body }) => ((body as any).userID === 11 ? { data: {} } : { status: 406, data: { code: 7111 } }));
  const all = [{ userID: 11 }, { userID: 12 }, { externalID: 'W1' }];
  await app.send(markAppointmentAsAttended(all, 7), markAppointmentAsAttended(all, 7));
  expect(app.sent.map(({ body }) => body)).toEqual(all.map((one) => ({ ...one, appointmentID: 7 })));
  const title = 'Could not mark appointment as attended';
  expect(app.said).toEqual(['read again', [title, expect.stringContaining('member verification is disabled')]]);
  expect(app.done).not.toHaveBeenCalled();
  expect(app.known().appointmentsReducer.isLoading).toEqual({ 7: false });
});

test('whoever is taken back at once leaves the others to be told of', async () => {
  const slow = later<object>();
  const app = start(({ url, body }) => {
    const { userID } = body as { userID: number };
    if (url.endsWith('cancelCheckIn')) return { data: {} };
    return userID === 12 ? slow.promise : { status: userID === 11 ? 406 : 200, data: { message: 'Too early' } };
  });
  const all = [11, 12, 13].map((userID) => ({ userID }));
  await app.send(markAppointmentAsAttended(all, 7));
  await app.send(cancelCheckInClass(7, [{ userID: 12 }]));
  expect(app.said).toEqual(expect.arrayContaining(['read again', ['Too early', undefined]]));
});

const refused = (code?: number, message?: string) => ({ status: 406, data: { code, message } });
test.each<[string, Action, ReturnType<typeof refused>, unknown[]]>([
  ['a mark', markAppointmentAsAttended(11, 7), refused(1, 'Too early'), [['Too early', undefined]]],
  [
    'a mark, since the client has left',
    markAppointmentAsAttended(11, 7),
    { ...refused(1, 'Not booked'), status: 404 },
    ['read again', ['Not booked', undefined]],
  ],
  ['a check-in', checkInIntoClass(7), refused(1, 'Too early'), []],
  ['taking it back', cancelCheckInClass(7), refused(1, 'Too late'), []],
  ['taking it back too late', cancelCheckInClass(7), refused(7112), [['Error', expect.stringMatching(/no longer/)]]],
  ['a trainer', cancelCheckInClass(7, [{ userID: 12 }]), refused(1, 'Too late'), [['Error', 'Too late']]],
  [
    'a trainer, since the client has left',
    cancelCheckInClass(7, [{ userID: 12 }]),
    { ...refused(), status: 404 },
    ['read again'],
  ],
])('refused: %s', async (_, action, answer, said) => {
  const app = start(() => answer);
  await app.send(action);
  expect(app.said).toEqual(said);
});

test('no class shows the external clients of the one before', async () => {
  let answer: object = { data: { unsyncedAttendees: [{ externalID: 'M1' }] } };
  const app = start(() => answer);
  await app.send(fetchUnsyncedAttendants(7));
  expect(app.known().unsyncedAttendantsReducer.unsyncedAttendees).toHaveLength(1);
  answer = { status: 500 };
  await app.send(fetchUnsyncedAttendants(8));
  expect(app.known().unsyncedAttendantsReducer).toEqual({ unsyncedAttendees: [], isLoadingUnsyncedAttendees: false });
});

test('attendees are shown as checked in once the server has accepted it, without waiting for the appointment', async () => {
  const app = start(({ body }) => ((body as { userID: number }).userID === 12 ? { status: 406 } : { data: {} }));
  const attendents = [{ userID: 11 }, { userID: 12 }, { userID: 13, checkedIn: true }];
  const times = { startDate: '2024-06-05 14:00:00', endDate: '2024-06-05 14:45:00' };
  const spin = { id: 7, userID: 5, appointmentSource: 'quillmoor' as const, attendents, ...times };
  const checkedIn = () =>
    app
      .known()
      .appointmentsReducer.data[7].attendents?.filter((one) => one.checkedIn)
      .map(({ userID }) => userID);
  await app.send(appointmentsData({ 7: spin }), markAppointmentAsAttended([{ userID: 11 }, { userID: 12 }], 7));
  expect(checkedIn()).toEqual([11, 13]);
  await app.send(cancelCheckInClass(7, [{ userID: 13 }]));
  expect(checkedIn()).toEqual([11]);
});
