import { askToNotify } from '@/feature/home/settings/askToNotify';
import { alert } from '@/platform/alert/alert';
import { permissions } from '@/platform/permissions/permissions';
import { RESULTS } from '@/platform/permissions/types';

jest.mock('@/platform/notifications/notifications', () => ({ notifications: { needPermission: true } }));
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));

test("a user who has refused notifications and chooses a reminder is offered the phone's settings", async () => {
  const offer = jest.spyOn(alert, 'show').mockImplementation(() => undefined);
  const refuse = async () => RESULTS.BLOCKED;
  permissions.notifications = { check: refuse, request: refuse };
  await askToNotify();
  expect(offer).toHaveBeenCalledTimes(1);
});
