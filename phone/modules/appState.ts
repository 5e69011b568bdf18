import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* What the phone tells the app of its window, its connection and its place in front. */

/** An iPhone's app is inactive while the system asks something over it. */
type State = 'active' | 'inactive' | 'background';
/** The system may have started the app without showing it. */
export const stateOfPage = (): State => (document.visibilityState === 'hidden' ? 'background' : 'active');
let state = stateOfPage();
export const isInFront = () => state === 'active';
export const appState = { getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: state }) };
export const tellState = (next: State) => {
  state = next;
  emit('appStateDidChange', { app_state: state });
  if (!isIOS) emit('appStateFocusChange', state === 'active');
};
export const comeBack = () => {
  if (!isInFront()) tellState('active');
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
export const netInfo = { getCurrentState: async () => connection() };

export const sizes = () => {
  const { width, height, scale, fontScale } = screen;
  const size = { width, height, scale, fontScale };
  // Android tells pixels, and React Native divides them.
  const inPixels = { ...size, width: width * scale, height: height * scale, densityDpi: 480 };
  return isIOS ? { window: size, screen: size } : { windowPhysicalPixels: inPixels, screenPhysicalPixels: inPixels };
};
export const tellSize = () => emit('didUpdateDimensions', sizes());

export const watchPage = () => {
  const tellConnection = () => emit('netInfo.networkStatusDidChange', connection());
  addEventListener('online', tellConnection);
  addEventListener('offline', tellConnection);
  document.addEventListener('visibilitychange', () => tellState(stateOfPage()));
};
