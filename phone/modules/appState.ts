import { emit, stopTimers } from '../engine/engine';
import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* What the phone tells the app of its window, its connection and its place in front. */

/** An iPhone's app is inactive while the system asks something over it. */
type State = 'active' | 'inactive' | 'background';
/** The system may have started the app without showing it. */
export const stateOfPage = (): State => (document.visibilityState === 'hidden' ? 'background' : 'active');
/** The app's code begins before its user sees it. */
let state: State = 'background';
export const isInFront = () => state === 'active';
export const appState = {
  getConstants: () => ({ initialAppState: state }),
  getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: state }),
};
export const tellState = (next: State) => {
  state = next;
  emit('appStateDidChange', { app_state: state });
  stopTimers(state === 'background');
  if (!isIOS) emit('appStateFocusChange', state === 'active');
};
export const comeBack = () => {
  if (!isInFront()) tellState('active');
};
/** What lies over an iPhone's app is another app on Android, whose answer is there a moment before the user is back. */
export const leaveFor = async <Answer>(otherApp: Promise<Answer>) => {
  if (!isIOS) tellState('background');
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
const tellConnection = () => emit('netInfo.networkStatusDidChange', connection());
/** Android begins to look when it is first asked, and answers before it has seen anything. */
let hasLooked = isIOS;
const look = () => {
  if (hasLooked) return;
  hasLooked = true;
  tellConnection();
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
  // Android tells pixels, and React Native divides them.
  const inPixels = { ...size, width: width * scale, height: height * scale, densityDpi: 480 };
  return isIOS ? { window: size, screen: size } : { windowPhysicalPixels: inPixels, screenPhysicalPixels: inPixels };
};
export const tellSize = () => emit('didUpdateDimensions', sizes());

export const watchPage = () => {
  addEventListener('online', tellConnection);
  addEventListener('offline', tellConnection);
  document.addEventListener('visibilitychange', () => tellState(stateOfPage()));
};
