import { isIOS, phone } from '../engine/world';
import { screen } from '../screen/size';
import { knows, loadFont } from '../screen/text';
import { cameraFunctions } from '../views/camera';
import { videoFunctions } from '../views/video';
import { addressBook } from './addressBook';
import { addressOf } from './addresses';
import { anything, EventEmitter, resolving, SharedObject } from './anything';
import { browser } from './browser';
import { phoneCalendars } from './calendars';
import { brightness, hiddenWindow, screenCapture } from './display';
import { fileSystem, olderFileSystem } from './files';
import { clipboard, fileSharing, mailComposer } from './handingOn';
import { expoFetch } from './network';
import {
  iosScheduler,
  notificationCategories,
  notificationHandler,
  notificationPresenter,
  notificationsEmitter,
  pushTasks,
  pushTokens,
  taskManager,
} from './notifications';
import { documentPicker, imagePicker } from './pickers';
import { imageManipulator } from './pictures';
import { names, sealing } from './sealing';
import { audio } from './sounds';
import { secretStore } from './storage';
import { VideoPlayer } from './videos';

/* Expo's native modules, and its views. */

const { bundleId = 'com.quillmoor.app', appName = 'Quillmoor' } = window.quillmoorSandbox ?? {};

/** Under which icon the phone shows the app. Only iPhones are asked. */
const appIcons = {
  supportsAlternateIcons: true,
  getAppIconName: () => sessionStorage.appIcon || null,
  setAlternateAppIcon: async (name: string | null) => {
    sessionStorage.appIcon = name ?? '';
    return name;
  },
};

const [language, region = 'US'] = navigator.language.split('-');
const localization = {
  getCalendars: () => [
    {
      calendar: 'gregory',
      timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
      uses24hourClock: false,
      firstWeekday: 1,
    },
  ],
  getLocales: () => [
    {
      languageTag: navigator.language,
      languageCode: language,
      regionCode: region,
      measurementSystem: 'metric',
      temperatureUnit: 'celsius',
      decimalSeparator: '.',
      digitGroupingSeparator: ',',
      textDirection: 'ltr',
    },
  ],
};

/** The browser knows where it is. */
const whereAmI = () =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude, accuracy }, timestamp }) =>
        resolve({ coords: { latitude, longitude, accuracy }, timestamp }),
      reject,
    ),
  );

/** The number on the page's own icon, where it has one. */
const badge = {
  setBadgeCountAsync: async (count: number) => {
    await navigator.setAppBadge?.(count);
    return true;
  },
};

const fonts = {
  getLoadedFonts: () => [],
  loadAsync: async (name: string, uri: string) => {
    if (!knows(name)) await loadFont(name, addressOf(uri));
  },
};

/** Has what is named here, and nothing else. */
const whole: Record<string, object> = {
  ExpoAsset: { downloadAsync: async (address: string) => address },
  ExpoCrypto: names,
  ExpoCryptoAES: sealing,
  ExpoFetchModule: expoFetch,
  ExpoFontLoader: fonts,
  ExpoImageManipulator: imageManipulator,
  ExponentConstants: {
    manifest: { name: appName, slug: 'quillmoor', version: '1.0.0' },
    executionEnvironment: 'standalone',
  },
  ExpoSecureStore: secretStore,
};
/** Whatever else these are asked for does nothing. */
const partly: Record<string, object> = {
  ExpoAlternateAppIcons: appIcons,
  ExpoApplication: {
    applicationId: bundleId,
    applicationName: appName,
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
  },
  ExpoAudio: audio,
  ExpoBackgroundNotificationTasksModule: pushTasks,
  ExpoBadgeModule: badge,
  ExpoBrightness: brightness,
  ExpoCamera: { ViewPrototypes: { ExpoCamera: cameraFunctions } },
  ExpoCalendar: phoneCalendars,
  ExpoClipboard: clipboard,
  ExpoContacts: addressBook,
  ExpoDevice: {
    deviceType: Math.min(screen.width, screen.height) >= 600 ? 2 : 1,
    osVersion: isIOS ? '18.2' : '15',
    manufacturer: 'Stand-in',
    modelName: 'Stand-in',
    isDevice: true,
  },
  ExpoDocumentPicker: documentPicker,
  ExpoMailComposer: mailComposer,
  ExpoMediaLibrary: imagePicker,
  ExpoLocalization: localization,
  ExpoLocation: { getLastKnownPositionAsync: resolving(null), getCurrentPositionAsync: whereAmI },
  ExpoNotificationCategoriesModule: notificationCategories,
  ExpoNotificationPresenter: notificationPresenter,
  ExpoNotificationsEmitter: notificationsEmitter,
  ExpoNotificationsHandlerModule: notificationHandler,
  ExpoPushTokenManager: pushTokens,
  ExpoSharing: fileSharing,
  ExpoTaskManager: taskManager,
  ExponentFileSystem: olderFileSystem,
  ExponentImagePicker: imagePicker,
  ExpoNotificationScheduler: iosScheduler,
  ExpoVideo: {
    VideoPlayer,
    ViewPrototypes: { ExpoVideo_VideoView: videoFunctions, ExpoVideo_SurfaceVideoView: videoFunctions },
  },
  ExpoScreenCapture: screenCapture,
  ExpoWebBrowser: browser,
  FileSystem: fileSystem,
  HiddenWindow: hiddenWindow,
};
const addListener = () => ({ remove() {} });
const modules: Record<string, object> = { ...whole };
const isThere = (name: string) => !installed.absent.includes(name);

type ViewWords = { attributes?: string[]; events?: string[] };
const views: Record<string, ViewWords> = {
  ExpoLinearGradient: { attributes: ['colors', 'startPoint', 'endPoint', 'locations', 'dithering'] },
  ExpoCamera: {
    attributes: [
      ...['facing', 'flashMode', 'enableTorch', 'zoom', 'mode', 'mute', 'active', 'mirror'],
      ...['barcodeScannerEnabled', 'barcodeScannerSettings'],
    ],
    events: ['onCameraReady', 'onMountError', 'onBarcodeScanned', 'onPictureSaved'],
  },
  ExpoVideo: {
    attributes: ['player', 'nativeControls', 'contentFit', 'fullscreenOptions'],
    events: ['onFirstFrameRender', 'onFullscreenEnter', 'onFullscreenExit'],
  },
};
const getViewConfig = (module: string) => {
  const { attributes = [], events = [] } = views[module] ?? {};
  return {
    validAttributes: Object.fromEntries(attributes.map((name) => [name, true])),
    directEventTypes: Object.fromEntries(
      events.map((name) => [name.replace(/^on/, 'top'), { registrationName: name }]),
    ),
  };
};

phone.expo = {
  EventEmitter,
  SharedObject,
  SharedRef: class extends SharedObject {},
  NativeModule: EventEmitter,
  getViewConfig,
  uuidv4: () => crypto.randomUUID(),
  reloadAppAsync: async () => location.reload(),
  modules: new Proxy(modules, {
    get: (made, name: string) => {
      if (!isThere(name)) return undefined;
      made[name] ??= anything(name, { addListener, ...partly[name] });
      return made[name];
    },
    has: (_made, name: string) => isThere(name),
  }),
};
