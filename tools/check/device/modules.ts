import { androidAlerts, androidButtons, iosAlerts } from './alerts';
import { anything, EventEmitter, resolving, SharedObject } from './anything';
import { emit, queueMicrotask } from './engine';
import { fileSystem, olderFileSystem } from './files';
import { host } from './host';
import { expoFetch, networking, webSocket } from './network';
import { AudioPlayer, VideoPlayer } from './players';
import { place, size } from './screen';
import { names, sealing } from './sealing';
import { secretStore, textStore } from './storage';

/* The native modules: React Native's, and Expo's. */

/** Firebase first asks which functions there are. */
const promising = (...names: string[]) => Object.fromEntries(names.map((name) => [name, resolving(null)]));

const constants: Record<string, object> = {
  AppState: { initialAppState: 'active' },
  DeviceInfo: { Dimensions: { window: size, screen: size } },
  DialogManagerAndroid: { buttonClicked: 'buttonClicked', dismissed: 'dismissed', ...androidButtons },
  I18nManager: { isRTL: false, localeIdentifier: 'en_GB' },
  NativeRNFBTurboApp: {
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: { appId: '1:1:android:1', apiKey: 'A' } }],
    FIREBASE_RAW_JSON: '{}',
  },
  PlatformConstants: {
    reactNativeVersion: { major: 0, minor: 85, patch: 3 },
    Version: 35,
    osVersion: '18.2',
    interfaceIdiom: 'phone',
  },
  SourceCode: { scriptURL: 'file:///main.jsbundle' },
  StatusBarManager: { HEIGHT: 24 },
};

let appState = 'active';
/** Android says so when the app's activity begins and ends. */
export const setAppState = (state: 'active' | 'background') => {
  appState = state;
  emit('appStateDidChange', { app_state: state });
};

/** An animation that the phone runs by itself is at its end at once, unless it never ends. */
const animations = {
  startAnimatingNode: (
    _id: number,
    _node: number,
    { iterations, toValue }: { iterations?: number; toValue?: number },
    tell?: (end: object) => void,
  ) => {
    if (iterations !== -1) host.setTimeout(() => tell?.({ finished: true, value: toValue ?? 0 }), 20);
  },
  getValue: (_node: number, tell?: (value: number) => void) => tell?.(0),
};

const own: Record<string, object> = {
  AlertManager: iosAlerts,
  AppState: { getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: appState }) },
  DialogManagerAndroid: androidAlerts,
  ExceptionsManager: {
    reportException: ({ message, stack }: { message: string; stack: object[] }) =>
      host.fail(`${message} ${JSON.stringify(stack[0])}`),
  },
  ImageLoader: { getSize: resolving([400, 300]), prefetchImage: resolving(true), queryCache: resolving({}) },
  IntentAndroid: { getInitialURL: resolving(null) },
  LinkingManager: { getInitialURL: resolving(null) },
  NativeAnimatedModule: animations,
  NativeAnimatedTurboModule: animations,
  NativeDOMCxx: place,
  NativeMicrotasksCxx: { queueMicrotask },
  NativeRNFBTurboCrashlytics: { log() {}, ...promising('setAttribute', 'setUserId') },
  NativeRNFBTurboPerf: promising('startHttpMetric', 'stopHttpMetric', 'startTrace', 'stopTrace'),
  Networking: networking,
  NotifeeApiModule: { ...promising('createChannel'), getTriggerNotifications: resolving([]) },
  ReanimatedModule: { installTurboModule: () => true },
  RNCAsyncStorage: textStore,
  RNCNetInfo: {
    getCurrentState: resolving({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }),
  },
  WebSocketModule: webSocket,
  WorkletsModule: { installTurboModule: () => true },
};

const modules: Record<string, object> = {};
const turboModule = (name: string) => {
  if (host.absent.includes(name)) return null;
  modules[name] ??= anything(name, { getConstants: () => constants[name] ?? {}, ...constants[name], ...own[name] });
  return modules[name];
};

const addListener = () => ({ remove() {} });
const expoModules: Record<string, object> = {
  ExpoAudio: anything('ExpoAudio', { AudioPlayer, addListener }),
  ExpoApplication: anything('ExpoApplication', {
    applicationId: 'com.quillmoor.app',
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
  }),
  ExpoCrypto: names,
  ExpoCryptoAES: sealing,
  ExpoFetchModule: expoFetch,
  ExpoLocalization: anything('ExpoLocalization', {
    getCalendars: () => [{ timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone }],
  }),
  ExpoFontLoader: anything('ExpoFontLoader', { getLoadedFonts: () => [] }),
  ExponentConstants: { manifest: { name: 'Quillmoor', slug: 'quillmoor' }, executionEnvironment: 'standalone' },
  ExponentFileSystem: anything('ExponentFileSystem', olderFileSystem),
  ExpoSecureStore: secretStore,
  ExpoVideo: anything('ExpoVideo', { VideoPlayer, addListener }),
  FileSystem: anything('FileSystem', fileSystem),
};

Object.assign(globalThis, {
  __turboModuleProxy: turboModule,
  nativeModuleProxy: new Proxy({}, { get: (_target, name: string) => turboModule(name) }),
  expo: {
    EventEmitter,
    SharedObject,
    SharedRef: class extends SharedObject {},
    NativeModule: EventEmitter,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    reloadAppAsync: async () => host.fail('The app has started itself anew'),
    modules: new Proxy(expoModules, {
      get: (known, name: string) => {
        if (!host.absent.includes(name)) known[name] ??= anything(name, { addListener });
        return known[name];
      },
    }),
  },
});
