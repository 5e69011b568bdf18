import { isIOS } from '../engine/world';
import { ask } from './alerts';
import { changeState } from './appState';
import { readOwn, writeOwn } from './storage';

/* The app's permissions. The user's answers stay after the app has been closed. */

/** The number of refusals for each permission: 0 means that it was granted. */
const refusals: Record<string, number> = readOwn('Permissions', {});
const note = (name: string, times: number) => {
  refusals[name] = times;
  writeOwn('Permissions', refusals);
};
export const isGiven = (name: string) => refusals[name] === 0;
/** How often the system asks for a permission. An iPhone asks only once. */
const MOST = isIOS ? 1 : 2;
const canAsk = (name: string) => (refusals[name] ?? 0) < MOST;

/** The permissions for which the phone shows a dialog. All others are granted after a moment. */
const QUESTIONS: Record<string, string> = {
  'ExpoCalendar.CalendarPermissions': 'your calendar',
  'ExpoCamera.CameraPermissions': 'your camera',
  'ExpoCamera.MicrophonePermissions': 'your microphone',
  'ExpoContacts.Permissions': 'your contacts',
};
const request = async (name: string) => {
  if (isGiven(name) || !canAsk(name)) return;
  // The system's dialog covers the app.
  changeState(isIOS ? 'inactive' : 'background');
  const wanted = QUESTIONS[name];
  const times = await new Promise<number>((resolve) => {
    if (!wanted) return setTimeout(resolve, 300, 0);
    ask(`Quillmoor would like to access ${wanted}`, undefined, [
      { text: 'Don’t allow', press: () => resolve((refusals[name] ?? 0) + 1) },
      { text: 'Allow', press: () => resolve(0) },
    ]);
  });
  note(name, times);
  changeState('active');
};

const isAbout = /^(get|request)(\w*Permissions?)(Async)?$/;
/** Returns one of Expo's functions that check or request a permission. Returns `undefined` for all other names. */
export const findPermission = (module: string, name: string) => {
  const [, way, permission] = isAbout.exec(name) ?? [];
  if (!way) return;
  const key = `${module}.${permission}`;
  return async () => {
    if (way === 'request') await request(key);
    const granted = isGiven(key);
    const refused = refusals[key] ? 'denied' : 'undetermined';
    return { status: granted ? 'granted' : refused, granted, canAskAgain: canAsk(key), expires: 'never' };
  };
};

/** React Native's own functions for permissions on Android. */
export const androidPermissions = {
  checkPermission: async (permission: string) => isGiven(permission),
  requestPermission: async (permission: string) => {
    await request(permission);
    if (isGiven(permission)) return 'granted';
    return canAsk(permission) ? 'denied' : 'never_ask_again';
  },
};
