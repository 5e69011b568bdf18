import { alert } from '@/platform/alert/alert';
import { sandbox } from '@/platform/sandbox/sandbox';
import { system } from '@/platform/system/system';
import { PERMISSION_LIST, type Permission, type PermissionStatus, type Permissions, RESULTS } from './types';

const results = {
  granted: RESULTS.GRANTED,
  prompt: RESULTS.DENIED,
  default: RESULTS.DENIED,
  denied: RESULTS.BLOCKED,
};

/** A permission for the camera or the microphone. The browser asks the user as soon as the page opens the device. */
const device = (name: 'camera' | 'microphone', wanted: MediaStreamConstraints): Permission => {
  const check = async () => results[(await navigator.permissions.query({ name })).state];
  return {
    check,
    request: async () => {
      const stream = await navigator.mediaDevices.getUserMedia(wanted).catch(() => null);
      for (const track of stream?.getTracks() ?? []) track.stop();
      return stream ? RESULTS.GRANTED : check();
    },
  };
};

/** A permission that only phones have. The sandbox asks the user like a phone, and keeps the answer until the page reloads. */
const onPhones = (question: string): Permission => {
  let status: PermissionStatus = sandbox ? RESULTS.DENIED : RESULTS.UNAVAILABLE;
  return {
    check: async () => status,
    request: () =>
      new Promise((resolve) => {
        // Like a phone, this doesn't ask again after the user has agreed.
        if (!sandbox || status === RESULTS.GRANTED) return resolve(status);
        const answer = (text: string, result: PermissionStatus) => ({
          text,
          onPress: () => {
            status = result;
            resolve(result);
          },
        });
        alert.show({
          title: question,
          buttons: [
            answer('Don’t allow', system.isIOS ? RESULTS.BLOCKED : RESULTS.DENIED),
            answer('Allow', RESULTS.GRANTED),
          ],
        });
      }),
  };
};

/** On an iPhone, only pages that were added to the home screen can show notifications. */
const canNotify = 'Notification' in globalThis;

const calendar = onPhones('Quillmoor would like to access your calendar');

export const permissions: Permissions = {
  [PERMISSION_LIST.CAMERA]: device('camera', { video: true }),
  [PERMISSION_LIST.MICROPHONE]: device('microphone', { audio: true }),
  [PERMISSION_LIST.NOTIFICATION]: canNotify
    ? {
        check: async () => results[Notification.permission],
        request: async () => results[await Notification.requestPermission()],
      }
    : { check: async () => RESULTS.UNAVAILABLE, request: async () => RESULTS.UNAVAILABLE },
  [PERMISSION_LIST.CALENDAR]: calendar,
  [PERMISSION_LIST.READ_CALENDAR]: calendar,
  [PERMISSION_LIST.CONTACTS]: onPhones('Quillmoor would like to access your contacts'),
};

/** Tells the user where to find the browser's settings, because a page can't open them. */
export const openSettings = async (): Promise<void> =>
  alert.show({ message: 'Your browser keeps the permissions of this page beside its address.' });
