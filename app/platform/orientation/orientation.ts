import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** A screen that can't be locked, as a browser's window, turns as before. */
const lock = (orientationLock: OrientationLock) => () => {
  lockAsync(orientationLock).catch(() => undefined);
};

/** Which ways the screen may turn. */
export const orientation = {
  lockToPortrait: lock(OrientationLock.PORTRAIT_UP),
  lockToLandscape: lock(OrientationLock.LANDSCAPE),
  unlock: lock(OrientationLock.DEFAULT),
};
