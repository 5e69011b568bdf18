import { devicePaths } from '@/feature/notifications/pushes/paths';
import type { Api } from '../api';

export const devicesApi: Api = {
  [devicePaths.registerPush]: ({ business, account, body, headers: { authorization } }) => {
    business.devices.set(body.objectID, { userID: account.id, isAndroid: body.platform === 1, authorization });
  },
  [devicePaths.ping]: ({ business, body, headers: { authorization } }) => {
    const device = business.devices.get(body.objectID);
    if (device) device.authorization = authorization;
  },
  [devicePaths.sendTestingPush]: ({ account, push }) =>
    push([account.id], { title: 'It works', body: 'Notifications reach this phone.', action: { action: 'test' } }),
};
