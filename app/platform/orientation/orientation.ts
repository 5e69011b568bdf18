import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { appState } from '@/platform/appState/appState';

let latest: OrientationLock | undefined;
/** Ignores errors: a screen that can't be locked, such as a browser's window, goes on rotating. */
const apply = () => {
  if (latest !== undefined) lockAsync(latest).catch(() => undefined);
};

const lock = (orientationLock: OrientationLock) => () => {
  // Android locks only the current window. There is none yet if the app was started in the background, and a new window isn't
  // locked. So lock it again whenever the app becomes active.
  if (latest === undefined) appState.listen((state) => state === 'active' && apply());
  latest = orientationLock;
  apply();
};

/** Sets the directions to which the screen may rotate. */
export const orientation = {
  lockToPortrait: lock(OrientationLock.PORTRAIT_UP),
  lockToLandscape: lock(OrientationLock.LANDSCAPE),
  unlock: lock(OrientationLock.DEFAULT),
};
