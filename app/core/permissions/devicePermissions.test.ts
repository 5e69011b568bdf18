/*
 * Tests which status reaches the callback, whether the user is asked, and whether the settings are
 * offered. Each test fills the mocked `permissions` with fake responses and then calls the
 * functions, which look the permission up in that same object. The operating system is switched by
 * changing the shared `system` object.
 */
import {
  devicePermissions,
  getPermissionText,
  requestNotificationPermission,
} from '@/core/permissions/devicePermissions';
import { alert } from '@/platform/alert/alert';
import { openSettings, permissions } from '@/platform/permissions/permissions';
import type { PermissionName, PermissionStatus } from '@/platform/permissions/types';
import { system } from '@/platform/system/system';

// The object starts empty, and a permission without an entry is one that the system doesn't have.
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));

/**
 * Replaces the dialog, so that a test can count the offers and press the buttons itself.
 */
const offered = jest.spyOn(alert, 'show').mockImplementation(() => undefined);
const { PERMISSION_LIST, RESULTS } = devicePermissions;
const { GRANTED, DENIED, BLOCKED, LIMITED } = RESULTS;

/**
 * The change lasts until the next call, also across tests, so a test that depends on the system
 * must call this first.
 */
const runOn = (os: 'ios' | 'android') =>
  Object.assign(system, { os, isIOS: os === 'ios', isAndroid: os === 'android' });

/** Sets the phone's responses: `checked` for a check, and `answer` for a request. */
const setStatus = (name: PermissionName, checked: PermissionStatus, answer?: PermissionStatus) => {
  const ask = jest.fn(async () => answer ?? checked);
  permissions[name] = { check: async () => checked, request: ask };
  return ask;
};

beforeEach(() => {
  jest.clearAllMocks();
  // Clearing the mocks resets their calls but doesn't empty this object, so a permission set by
  // one test would still exist in the next.
  for (const name of Object.keys(permissions)) delete permissions[name as PermissionName];
});

type Flags = { reportRefusal?: boolean; offerSettings?: boolean };
// The columns are: title, system, permission, statuses, flags, the callback's arguments, and
// whether the settings are offered. The first status answers the check. A second one answers the
// request, and its presence means that the user must be asked.
test.each<[string, 'ios' | 'android', PermissionName, PermissionStatus[], Flags, unknown[], boolean]>([
  ['granted before', 'ios', 'camera', [GRANTED], {}, [GRANTED], false],
  ['granted now', 'android', 'camera', [DENIED, GRANTED], {}, [GRANTED], false],
  ['denied now', 'android', 'camera', [DENIED, DENIED], {}, [], false],
  ['denied now, and reported', 'android', 'camera', [DENIED, DENIED], { reportRefusal: true }, [DENIED], false],
  ['denied permanently now', 'android', 'camera', [DENIED, BLOCKED], { reportRefusal: true }, [BLOCKED], true],
  ["denied now in the iPhone's dialog", 'ios', 'camera', [DENIED, BLOCKED], { reportRefusal: true }, [], false],
  ['granted only once before', 'android', 'camera', [BLOCKED, GRANTED], {}, [GRANTED], false],
  ['denied before', 'ios', 'camera', [BLOCKED], {}, [], true],
  [
    'denied before, without offering the settings',
    'ios',
    'camera',
    [BLOCKED],
    { reportRefusal: true, offerSettings: false },
    [BLOCKED],
    false,
  ],
  ['granted for some photos on an iPhone', 'ios', 'photos', [LIMITED], {}, [LIMITED], false],
  ['granted for some contacts', 'ios', 'contacts', [DENIED, LIMITED], { reportRefusal: true }, [], true],
  ['unknown to the device', 'ios', 'camera', [RESULTS.UNAVAILABLE], { reportRefusal: true }, [], false],
])('%s', async (_, os, name, [checked, answer], { reportRefusal, offerSettings }, expected, isOffered) => {
  runOn(os);
  const ask = setStatus(name, checked, answer);
  const callback = jest.fn();
  await devicePermissions.request(name, callback, reportRefusal, offerSettings);
  // Flattening joins the arguments of all calls, so `[]` means that no status was passed. A call
  // without arguments would look the same, which is why the next test compares the calls
  // themselves.
  expect(callback.mock.calls.flat()).toEqual(expected);
  expect(ask).toHaveBeenCalledTimes(answer ? 1 : 0);
  expect(offered).toHaveBeenCalledTimes(isOffered ? 1 : 0);
});

test("a permission that the system doesn't have counts as granted, and a system error calls no callback", async () => {
  const callback = jest.fn();
  await devicePermissions.request('storage', callback);
  // One call with no arguments: the callback runs, but gets no status.
  expect(callback.mock.calls).toEqual([[]]);
  expect(await devicePermissions.check('storage')).toBe(RESULTS.UNAVAILABLE);

  const fail = () => Promise.reject(new Error('busy'));
  permissions.camera = { check: fail, request: fail };
  await devicePermissions.request('camera', callback, true);
  await devicePermissions.requestMultiple(['camera'], callback);
  // The one call is the earlier one for the storage. Both failed requests were caught and ended
  // without calling back.
  expect(callback).toHaveBeenCalledTimes(1);
  // A check, unlike a request, passes the error on to its caller.
  await expect(devicePermissions.check('camera')).rejects.toThrow('busy');
});

test('several permissions are requested one after the other, with one status each', async () => {
  setStatus(PERMISSION_LIST.CALENDAR, DENIED, GRANTED);
  setStatus(PERMISSION_LIST.READ_CALENDAR, DENIED, BLOCKED);
  const names = [PERMISSION_LIST.CALENDAR, PERMISSION_LIST.READ_CALENDAR];
  const callback = jest.fn();
  await devicePermissions.requestMultiple(names, callback);
  // The callback gets refusals too, so it has to look at each status itself.
  expect(callback).toHaveBeenCalledWith({ calendar: GRANTED, 'calendar events': BLOCKED });
  // The fake check keeps its first response whatever the request has answered, so this shows that
  // checking doesn't request.
  expect(await devicePermissions.checkMultiple(names)).toEqual({ calendar: DENIED, 'calendar events': DENIED });
});

test("the dialog explains how to grant the permission on this system, and opens the phone's settings", async () => {
  // Must come first, because the text is chosen for the system at the moment the dialog is shown.
  runOn('android');
  setStatus(PERMISSION_LIST.NOTIFICATION, DENIED, BLOCKED);
  const onGranted = jest.fn();
  await requestNotificationPermission(onGranted);
  expect(onGranted).not.toHaveBeenCalled();
  const { message, buttons } = offered.mock.lastCall![0];
  expect(message).toBe('To get notifications from Quillmoor, open your settings, tap Notifications and turn them on.');
  // The first button cancels, and the second one opens the settings.
  buttons![1].onPress!();
  expect(openSettings).toHaveBeenCalled();
  // Storage has no explanation of its own, so the general sentence is filled with the names of the
  // app and the permission.
  expect(getPermissionText('storage')).toBe('To grant Quillmoor access to storage, you need to open your settings');
});
