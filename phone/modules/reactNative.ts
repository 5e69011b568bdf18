import { isIOS, phone } from '../engine/world';
import { gestureModule } from '../hands/gestures';
import { places } from '../screen/places';
import { screen } from '../screen/size';
import { webPageAnswers } from '../views/webPage';
import { addressOf } from './addresses';
import { alerts, androidButtons } from './alerts';
import { androidNotifications } from './androidNotifications';
import { animations } from './animations';
import { anything, resolving } from './anything';
import { appState, netInfo, sizes, stateOfPage } from './appState';
import { datePickers } from './dates';
import { sharing } from './handingOn';
import { blobReader, blobStore, networking, webSocket } from './network';
import { androidPermissions } from './permissions';
import { sizeOf } from './pictures';
import { textStore } from './storage';
import { viewShots } from './viewShots';
import { wallet } from './wallet';

/* The native modules of React Native and of its libraries. */

const isTablet = () => Math.min(screen.width, screen.height) >= 600;

const constants: Record<string, () => object> = {
  AppState: () => ({ initialAppState: stateOfPage() }),
  DeviceInfo: () => ({ Dimensions: sizes(), isEdgeToEdge: true }),
  DialogManagerAndroid: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...androidButtons }),
  I18nManager: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' }),
  NativeRNFBTurboApp: () => ({
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: { appId: '1:1:android:1', apiKey: 'A' } }],
    FIREBASE_RAW_JSON: '{}',
  }),
  PlatformConstants: () => ({
    reactNativeVersion: { major: 0, minor: 86, patch: 3 },
    Version: 35,
    Release: '15',
    osVersion: '18.2',
    interfaceIdiom: isTablet() ? 'pad' : 'phone',
  }),
  RNCSafeAreaContext: () => ({
    initialWindowMetrics: {
      insets: screen.insets,
      frame: { x: 0, y: 0, width: screen.width, height: screen.height },
    },
  }),
  SourceCode: () => ({ scriptURL: isIOS ? 'file:///main.jsbundle' : 'assets://index.android.bundle' }),
  StatusBarManager: () => ({ HEIGHT: screen.insets.top }),
};

const links = {
  getInitialURL: resolving(new URLSearchParams(location.search).get('link')),
  openURL: async (address: string) => {
    if (!/^(https?|mailto|tel|telprompt|sms):/i.test(address)) throw new Error(`Could not open URL '${address}'`);
    open(address, '_blank', 'noopener');
  },
  canOpenURL: resolving(true),
};

/** Firebase and the notifications' library first ask which functions there are. */
const promising = (...functions: string[]) => Object.fromEntries(functions.map((name) => [name, resolving(null)]));

/** What the app's makers have set for all phones. Real ones ask for it every few minutes only. */
const fetchConfig = async () => {
  const set: Record<string, string> = await (await fetch('/_remoteConfig')).json();
  const values = Object.fromEntries(Object.entries(set).map(([name, value]) => [name, { value, source: 'remote' }]));
  return { result: true, constants: { values } };
};

const known: Record<string, object> = {
  ...(alerts as object),
  ...(sharing as object),
  ...datePickers,
  AppState: appState,
  BlobModule: blobStore,
  DeviceEventManager: { invokeDefaultBackPressHandler: () => undefined },
  ExceptionsManager: {
    reportException: ({ message, stack }: { message: string; stack?: object[] }) =>
      console.error(message, JSON.stringify(stack?.slice(0, 4))),
  },
  FileReaderModule: blobReader,
  FileViewerTurbo: { open: async (path: string) => void open(addressOf(path), '_blank') },
  ImageLoader: {
    getSize: (uri: string) => sizeOf(uri).then(({ width, height }) => (isIOS ? [width, height] : { width, height })),
    getSizeWithHeaders: sizeOf,
    prefetchImage: resolving(true),
    queryCache: resolving({}),
  },
  IntentAndroid: links,
  LinkingManager: links,
  NativeAnimatedModule: animations,
  NativeAnimatedTurboModule: animations,
  NativeDOMCxx: places,
  NativeMicrotasksCxx: { queueMicrotask: phone.queueMicrotask },
  NativeRNFBTurboConfig: {
    setConfigSettings: resolving({ result: null, constants: {} }),
    fetchAndActivate: fetchConfig,
  },
  NativeRNFBTurboCrashlytics: { log() {}, ...promising('setAttribute', 'setUserId') },
  NativeRNFBTurboPerf: promising('startHttpMetric', 'stopHttpMetric', 'startTrace', 'stopTrace'),
  Networking: networking,
  NotifeeApiModule: {
    ...promising(
      ...['createChannel', 'createChannels', 'getInitialNotification'],
      ...['cancelNotification', 'cancelAllNotifications', 'cancelDisplayedNotifications', 'cancelTriggerNotifications'],
      ...['cancelDisplayedNotificationsWithIds', 'cancelTriggerNotificationsWithIds'],
    ),
    getDisplayedNotifications: resolving([]),
    ...androidNotifications,
  },
  PermissionsAndroid: androidPermissions,
  ReanimatedModule: { installTurboModule: () => true },
  RNCAsyncStorage: textStore,
  RNCNetInfo: netInfo,
  RNCWebViewModule: webPageAnswers,
  RNGestureHandlerModule: gestureModule,
  RNViewShot: viewShots,
  // For whoever looks at the phone, whose clock stands over the app.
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
