import { createStore } from 'redux';
import { of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { microserviceRequestService } from '@/core/server/requestServices';
import { updateTrainingPlanSilent } from '@/feature/notifications/pushes/actions';
import { followPushes } from '@/feature/notifications/pushes/followPushes';
import { appState } from '@/platform/appState/appState';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';

jest.mock('@/platform/notifications/push', () => ({ push: { listen: jest.fn() } }));
jest.mock('@/platform/appState/appState', () => ({ appState: { current: 'background', listen: jest.fn() } }));

test('in the background a push loads nothing, and when the app is active again all changed data is loaded once', async () => {
  const state = stateOf('fullClient', { readiness: { restored: true } as any });
  const dispatch = jest.fn();
  followPushes({ ...createStore(() => state), dispatch }, {} as any);
  const [[{ onPush }]] = jest.mocked(push.listen).mock.calls;
  const changed = { data: { action: '{"action":"trainerUpdate.trainingPlan"}' } };
  await onPush(changed, false);
  await onPush(changed, false);
  expect(dispatch).not.toHaveBeenCalled();

  Object.assign(appState, { current: 'active' });
  for (const [listener] of jest.mocked(appState.listen).mock.calls) listener('active');
  expect(dispatch.mock.calls).toEqual([[updateTrainingPlanSilent()]]);
  await onPush(changed, true);
  expect(dispatch).toHaveBeenCalledTimes(2);
});

test('a push in the background removes the reminder of a cancelled or moved appointment', async () => {
  const appointment = (id: number, isGroupAppointment: boolean) => ({
    id,
    type: 'appointment',
    detail: { isGroupAppointment },
  });
  const state = stateOf('trainer', {
    readiness: { restored: true } as any,
    calendar: { data: [{ date: '2024-03-05', items: [appointment(1, false), appointment(2, true)] }] } as any,
    xolThingsTodo: { xolThingsTodoData: [] } as any,
  });
  const removeReminder = jest.fn();
  followPushes(
    createStore(() => state),
    { Reminder: { removeReminder } } as any,
  );
  const { onPush } = jest.mocked(push.listen).mock.lastCall![0];
  const sendPush = (type: string, appointmentID: number) =>
    onPush({ data: { action: JSON.stringify({ action: 'trainerUpdate.calendar', type, appointmentID }) } }, false);
  await sendPush('appointmentCanceledByClient', 1);
  // These stay: 2 is a group appointment, and 3 isn't in the loaded calendar.
  await sendPush('appointmentCanceledByClient', 2);
  await sendPush('appointmentCanceledByClient', 3);
  expect(removeReminder.mock.calls).toEqual([[1]]);
  await sendPush('appointmentCanceled', 2);
  await sendPush('appointmentRescheduled', 4);
  expect(removeReminder.mock.calls).toEqual([[1], [2], [4]]);
});

test('the picture of a message push comes from the host that has the files of the messages', async () => {
  const url = 'https://store.example/7';
  const read$ = jest.spyOn(microserviceRequestService, 'read$').mockReturnValue(of({ data: { url } }) as any);
  const show = jest.spyOn(notifications, 'show').mockResolvedValue();
  const state = stateOf('trainer', { readiness: { restored: true } as any });
  followPushes(
    createStore(() => state),
    {} as any,
  );
  const { onPush } = jest.mocked(push.listen).mock.lastCall![0];
  const action = JSON.stringify({ action: 'message.open', threadID: 5, messageID: 6, imageID: 7 });
  await onPush({ title: 'Clara', body: 'A photo', data: { action } }, true);
  expect(read$.mock.calls).toEqual([[{ url: filePaths.getUrl, body: { id: 7 } }]]);
  expect(show.mock.calls).toEqual([[expect.objectContaining({ picture: url })]]);
});
