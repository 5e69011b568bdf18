import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { appState } from '@/platform/appState/appState';

let latest: OrientationLock | undefined;
/** A screen that can't be locked, as a browser's window, turns as before. */
const apply = () => {
  if (latest !== undefined) lockAsync(latest).catch(() => undefined);
};

const lock = (orientationLock: OrientationLock) => () => {
  // Android locks the window of the moment: there is none yet when the app was started in the background, and a new one
  // comes free to turn.
  if (latest === undefined) appState.listen((state) => state === 'active' && apply());
  latest = orientationLock;
  apply();
};

/** Which ways the screen may turn. */
export const orientation = {
  lockToPortrait: lock(OrientationLock.PORTRAIT_UP),
  lockToLandscape: lock(OrientationLock.LANDSCAPE),
  unlock: lock(OrientationLock.DEFAULT),
};
