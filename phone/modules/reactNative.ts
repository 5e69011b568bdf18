import { isIOS, phone } from '../engine/world';
import { gestureModule } from '../hands/gestures';
import { keyboardController } from '../hands/keyboard';
import { places } from '../screen/places';
import { screen } from '../screen/size';
import { webPageAnswers } from '../views/webPage';
import { addressOf } from './addresses';
import { alerts, androidButtons } from './alerts';
import { androidNotifications } from './androidNotifications';
import { animations } from './animations';
import { anything, resolving } from './anything';
import { appState, netInfo, sizes } from './appState';
import { datePickers } from './dates';
import { platform } from './device';
import { sharing } from './handingOn';
import { links } from './links';
import { blobReader, blobStore, networking, webSocket } from './network';
import { androidPermissions } from './permissions';
import { sizeOf } from './pictures';
import { remoteConfig } from './remoteConfig';
import { textStore } from './storage';
import { viewShots } from './viewShots';
import { wallet } from './wallet';

/* The native modules of React Native and its libraries. */

const constants: Record<string, () => object> = {
  DeviceInfo: () => ({ Dimensions: sizes(), isEdgeToEdge: true }),
  DialogManagerAndroid: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...androidButtons }),
  I18nManager: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' }),
  NativeRNFBTurboApp: () => ({
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: { appId: '1:1:android:1', apiKey: 'A' } }],
    FIREBASE_RAW_JSON: '{}',
  }),
  PlatformConstants: platform,
  RNCSafeAreaContext: () => ({
    initialWindowMetrics: {
      insets: screen.insets,
      frame: { x: 0, y: 0, width: screen.width, height: screen.height },
    },
  }),
  SourceCode: () => ({ scriptURL: isIOS ? 'file:///main.jsbundle' : 'assets://index.android.bundle' }),
  StatusBarManager: () => ({ HEIGHT: screen.insets.top }),
};

/** Functions that return a promise. Firebase checks which functions exist before it calls them. */
const promising = (...functions: string[]) => Object.fromEntries(functions.map((name) => [name, resolving(null)]));

const known: Record<string, object> = {
  ...(alerts as object),
  ...(sharing as object),
  ...datePickers,
  AppState: appState,
  BlobModule: blobStore,
  ExceptionsManager: {
    reportException: ({ message, stack }: { message: string; stack?: object[] }) =>
      console.error(message, JSON.stringify(stack?.slice(0, 4))),
  },
  FileReaderModule: blobReader,
  FileViewerTurbo: { open: async (path: string) => void open(addressOf(path), '_blank') },
  ImageLoader: {
    getSize: (uri: string) => sizeOf(uri).then(({ width, height }) => (isIOS ? [width, height] : { width, height })),
  },
  IntentAndroid: links,
  KeyboardController: keyboardController,
  LinkingManager: links,
  NativeAnimatedModule: animations,
  NativeAnimatedTurboModule: animations,
  NativeDOMCxx: places,
  NativeMicrotasksCxx: { queueMicrotask: phone.queueMicrotask },
  NativeRNFBTurboConfig: remoteConfig,
  NativeRNFBTurboCrashlytics: { log() {}, ...promising('setAttribute', 'setUserId') },
  NativeRNFBTurboPerf: promising('startHttpMetric', 'stopHttpMetric', 'startTrace', 'stopTrace'),
  Networking: networking,
  NotifeeApiModule: { createChannel: resolving(), ...androidNotifications },
  PermissionsAndroid: androidPermissions,
  ReanimatedModule: { installTurboModule: () => true },
  RNCAsyncStorage: textStore,
  RNCNetInfo: netInfo,
  RNCWebViewModule: webPageAnswers,
  RNGestureHandlerModule: gestureModule,
  RNViewShot: viewShots,
  // Sets the colour of the clock that the page around the phone shows above the app.
  StatusBarManager: { setStyle: (style: string) => document.documentElement.setAttribute('data-clock', style) },
  NativeWalletManager: wallet,
  WebSocketModule: webSocket,
  WorkletsModule: { installTurboModule: () => true },
};

const modules: Record<string, object> = {};
const turboModule = (name: string) => {
  if (installed.absent.includes(name)) return null;
  const getConstants = () => constants[name]?.() ?? {};
  modules[name] ??= anything(name, { getConstants, ...getConstants(), ...known[name] });
  return modules[name];
};

Object.assign(phone, {
  __turboModuleProxy: turboModule,
  nativeModuleProxy: new Proxy({}, { get: (_target, name: string) => turboModule(name) }),
});
