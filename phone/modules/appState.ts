import { emit, stopTimers } from '../engine/engine';
import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* The states that the phone reports to the app: the window's size, the connection, and whether the app is in the foreground. */

/** The app's state. On an iPhone it is "inactive" while a system dialog covers the app. */
type State = 'active' | 'inactive' | 'background';
/** The state at the start: the system may have started the app in the background. */
export const stateOfPage = (): State => (document.visibilityState === 'hidden' ? 'background' : 'active');
/** The app's code starts before the app is visible. */
let state: State = 'background';
export const isInFront = () => state === 'active';
export const appState = {
  getConstants: () => ({ initialAppState: state }),
  getCurrentAppState: (callback: (state: object) => void) => callback({ app_state: state }),
};
export const changeState = (next: State) => {
  state = next;
  emit('appStateDidChange', { app_state: state });
  stopTimers(state === 'background');
  if (!isIOS) emit('appStateFocusChange', state === 'active');
};
export const comeBack = () => {
  if (!isInFront()) changeState('active');
};
/**
 * Simulates a system screen that opens over the app. On Android that is a separate app, so this app goes to the background. The
 * result arrives shortly before this app is active again.
 */
export const leaveFor = async <Answer>(otherApp: Promise<Answer>) => {
  if (!isIOS) changeState('background');
  const answer = await otherApp;
  setTimeout(comeBack);
  return answer;
};

const connection = () => {
  const isConnected = navigator.onLine;
  return {
    type: isConnected ? 'wifi' : 'none',
    isConnected,
    isInternetReachable: isConnected,
    details: isConnected ? { isConnectionExpensive: false } : null,
  };
};
const reportConnection = () => emit('netInfo.networkStatusDidChange', connection());
/**
 * False until Android has checked the connection. It starts checking at the first request, and answers that before it knows the
 * result.
 */
let hasLooked = isIOS;
const look = () => {
  if (hasLooked) return;
  hasLooked = true;
  reportConnection();
};
export const netInfo = {
  getCurrentState: async () => {
    if (hasLooked) return connection();
    setTimeout(look, 100);
    return { type: 'unknown', isConnected: false, isInternetReachable: false, details: {} };
  },
};

export const sizes = () => {
  const { width, height, scale, fontScale } = screen;
  const size = { width, height, scale, fontScale };
  // Android reports pixels, which React Native converts to points.
  const inPixels = { ...size, width: width * scale, height: height * scale, densityDpi: 480 };
  return isIOS ? { window: size, screen: size } : { windowPhysicalPixels: inPixels, screenPhysicalPixels: inPixels };
};
export const reportSize = () => emit('didUpdateDimensions', sizes());

export const watchPage = () => {
  addEventListener('online', reportConnection);
  addEventListener('offline', reportConnection);
  document.addEventListener('visibilitychange', () => changeState(stateOfPage()));
};
