import { phone } from '../engine/world';
import { cameraFunctions } from '../views/camera';
import { videoFunctions } from '../views/video';
import { addressBook } from './addressBook';
import { anything, EventEmitter, SharedObject } from './anything';
import { appIcons, badge } from './appIcon';
import { browser } from './browser';
import { phoneCalendars } from './calendars';
import { device } from './device';
import { brightness, hiddenWindow, keepAwake, screenCapture } from './display';
import { fileSystem, olderFileSystem } from './files';
import { fonts } from './fonts';
import { clipboard, fileSharing, mailComposer, mediaLibrary } from './handingOn';
import { localization } from './localization';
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
import { otherApps } from './wallet';
import { whereabouts } from './whereabouts';

/* Expo's native modules and views. */

const { bundleId = 'com.quillmoor.app', appName = 'Quillmoor' } = window.quillmoorSandbox ?? {};

/** Modules that have only the functions listed here. */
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
/** Modules in which all other functions do nothing. */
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
  ExpoDevice: device,
  ExpoDocumentPicker: documentPicker,
  ExpoIntentLauncher: otherApps,
  ExpoMailComposer: mailComposer,
  ExpoMediaLibrary: mediaLibrary,
  ExpoKeepAwake: keepAwake,
  ExpoLocalization: localization,
  ExpoLocation: whereabouts,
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
