import { firstValueFrom } from 'rxjs';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { passTime } from '@/core/server/testing/passTime';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { appointmentPaths as paths } from '@/feature/schedule/appointments/paths';
import { AppointmentsService } from '@/feature/schedule/appointments/service';

passTime();

const SEEN = '2024-06-05 14:00:00';

test.each([
  ['is still at the time that they saw', { data: { id: 7, startDate: SEEN } }, true, { isCancelled: true }],
  ['was moved in the meantime', { data: { id: 7, startDate: '2024-06-06 14:00:00' } }, false, ChangedMeanwhile],
  [
    'they were already removed from',
    { status: 403, data: { code: RefusalCode.noPrivilege } },
    false,
    { isCancelled: true },
  ],
  ['the trainer has already cancelled', { data: { code: RefusalCode.noAppointment } }, false, { isCancelled: true }],
])('a client cancels an appointment that %s', async (_what, answer, isSent, outcome) => {
  const requests = fakeServer(({ url }) => (url.endsWith(paths.get) ? answer : { data: { code: 0 } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const cancelled = firstValueFrom(service.selfCancel$(7, 'Ill', SEEN));
  if (outcome === ChangedMeanwhile) await expect(cancelled).rejects.toBeInstanceOf(ChangedMeanwhile);
  else expect(await cancelled).toEqual(outcome);
  expect(requests.some(({ url }) => url.endsWith(paths.selfCancel))).toBe(isSent);
});

test('a client can move an appointment only if its time on the server is the time that they saw', async () => {
  const requests = fakeServer(() => ({ data: { id: 7, startDate: SEEN } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const move = (seen: string) => firstValueFrom(service.selfReschedule$(7, '2024-06-07 09:00:00', seen));
  await expect(move('2024-06-04 08:00:00')).rejects.toBeInstanceOf(ChangedMeanwhile);
  await move(SEEN);
  expect(requests.filter(({ url }) => url.endsWith(paths.selfReschedule))).toHaveLength(1);
});

test("an error when loading the appointment isn't treated as a cancellation request to the business", async () => {
  const requests = fakeServer(({ url }) => ({ data: { code: url.endsWith(paths.get) ? 2104 : 0 } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  await expect(firstValueFrom(service.selfCancel$(7, '', SEEN))).rejects.toMatchObject({
    response: { data: { code: 2104 } },
  });
  expect(requests.some(({ url }) => url.endsWith(paths.selfCancel))).toBe(false);
});

test("fields missing in a response aren't treated as empty: nobody loses their place or a refund", async () => {
  const answer: { data: object } = { data: {} };
  const requests = fakeServer(({ url }) => (url.endsWith(paths.get) ? answer : { data: { code: 0 } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const isSent = () => requests.some(({ url }) => !url.endsWith(paths.get));
  await expect(firstValueFrom(service.selfCancel$(7, '', SEEN))).rejects.toThrow('no appointment');

  const appointmentType = { appointmentTypeID: 4, isPaidSession: true };
  answer.data = { id: 7, startDate: SEEN, endDate: SEEN, appointmentType, attendents: null };
  const removal = firstValueFrom(service.removeAppointment$({ id: 7, known: [{ userID: 11 }] }));
  await expect(removal).rejects.toMatchObject({ unseen: { refundOf: 'appointment' } });
  const time = formatDateToLocal(SEEN);
  const seen = { startDate: time, endDate: time, attendents: [{ userID: 11 }] };
  const change = { id: 7, ...seen, seen, attendents: [{ userID: 11 }, { userID: 12 }] };
  const notes = { ...change, attendents: seen.attendents, notes: 'Bring a mat' };
  for (const edit of [change, notes])
    await expect(firstValueFrom(service.updateAppointment$(edit))).rejects.toThrow('lacks the attendees');
  Object.assign(answer.data, { attendentsCount: 1 });
  const moved = service.moveAppointment$(7, { from: [time.split(' ')[0]], day: '2024-06-06' }, {});
  await expect(firstValueFrom(moved)).rejects.toThrow('lacks the attendees');
  expect(isSent()).toBe(false);
});

test.each([
  [0, []],
  [2, undefined],
  [undefined, undefined],
])(
  'if the list of attendees is missing and their number is %s, the attendees are %j',
  async (attendentsCount, known) => {
    fakeServer(() => ({ data: { id: 7, startDate: SEEN, attendentsCount } }));
    const service = new AppointmentsService(new RequestService('https://api.test'));
    expect((await firstValueFrom(service.getAppointment$(7))).attendents).toEqual(known);
  },
);

test('a first client can be added if the server leaves out the empty list of attendees and their number', async () => {
  const requests = fakeServer(({ url }) => ({
    data: url.endsWith(paths.get) ? { id: 7, startDate: SEEN } : { code: 0 },
  }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const time = formatDateToLocal(SEEN);
  const seen = { startDate: time, endDate: time, attendents: [] };
  await firstValueFrom(service.updateAppointment$({ id: 7, ...seen, seen, attendents: [{ userID: 12 }] }));
  expect(requests.at(-1)?.body.attendents).toEqual([{ userID: 12 }]);
});

test('all appointment types are loaded, not only a first page', async () => {
  const requests = fakeServer(() => ({ data: {} }));
  await firstValueFrom(new AppointmentsService(new RequestService('https://api.test')).getAppointmentTypeList$(0));
  expect(requests[0].body).toEqual({ start: 0, count: null });
});

test("a club's appointment type without levels can be booked", async () => {
  fakeServer(() => ({ data: { appointments: [{ externalAppointmentTypeID: 'PT', eventLevelID: null }] } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const { appointments } = await firstValueFrom(service.getAssociatedAppointments$('HC-1', 11));
  expect(appointments).toEqual([{ externalAppointmentTypeID: 'PT', eventLevelID: '', trainers: [] }]);
});

test("a trainer who cancels an appointment that they have just moved isn't warned about the move", async () => {
  let startDate = SEEN;
  const requests = fakeServer(({ url, body }) => {
    if (url.endsWith(paths.update)) startDate = body.startDate;
    return { data: url.endsWith(paths.get) ? { id: 7, startDate, endDate: startDate, attendents: [] } : { code: 0 } };
  });
  const service = new AppointmentsService(new RequestService('https://api.test'));
  await firstValueFrom(service.moveAppointment$(7, { from: ['2024-06-05'], day: '2024-06-07' }, {}));
  const remove = () => firstValueFrom(service.removeAppointment$({ id: 7, startDateUtc: SEEN }));
  await remove();
  expect(requests.filter(({ url }) => url.endsWith(paths.remove))).toHaveLength(1);
  startDate = '2024-06-08 14:00:00';
  await expect(remove()).rejects.toBeInstanceOf(ChangedMeanwhile);
});
