import { firstValueFrom } from 'rxjs';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { appointmentPaths as paths } from '@/feature/schedule/appointments/paths';
import { AppointmentsService } from '@/feature/schedule/appointments/service';

const SEEN = '2024-06-05 14:00:00';

test.each([
  ['is as they have seen it', { data: { id: 7, startDate: SEEN } }, true, { isCancelled: true }],
  ['was moved since', { data: { id: 7, startDate: '2024-06-06 14:00:00' } }, false, ChangedMeanwhile],
  ['goes on without them', { status: 403, data: { code: RefusalCode.noPrivilege } }, false, { isCancelled: true }],
  ['was cancelled by its trainer', { data: { code: RefusalCode.noAppointment } }, false, { isCancelled: true }],
])('a client gives up an appointment that %s', async (_what, answer, isSent, outcome) => {
  const requests = fakeServer(({ url }) => (url.endsWith(paths.get) ? answer : { data: { code: 0 } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const cancelled = firstValueFrom(service.selfCancel$(7, 'Ill', formatDateToLocal(SEEN)));
  if (outcome === ChangedMeanwhile) await expect(cancelled).rejects.toBeInstanceOf(ChangedMeanwhile);
  else expect(await cancelled).toEqual(outcome);
  expect(requests.some(({ url }) => url.endsWith(paths.selfCancel))).toBe(isSent);
});

test('a client moves an appointment from the time that they have seen, and not from another one', async () => {
  const requests = fakeServer(() => ({ data: { id: 7, startDate: SEEN } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  const move = (seen: string) => firstValueFrom(service.selfReschedule$(7, '2024-06-07 09:00:00', seen));
  await expect(move('2024-06-04 08:00:00')).rejects.toBeInstanceOf(ChangedMeanwhile);
  await move(formatDateToLocal(SEEN));
  expect(requests.filter(({ url }) => url.endsWith(paths.selfReschedule))).toHaveLength(1);
});

test('a refusal to show the appointment isn’t taken for a cancellation that the business has been asked for', async () => {
  const requests = fakeServer(({ url }) => ({ data: { code: url.endsWith(paths.get) ? 2104 : 0 } }));
  const service = new AppointmentsService(new RequestService('https://api.test'));
  await expect(firstValueFrom(service.selfCancel$(7, '', formatDateToLocal(SEEN)))).rejects.toMatchObject({
    response: { data: { code: 2104 } },
  });
  expect(requests.some(({ url }) => url.endsWith(paths.selfCancel))).toBe(false);
});
