/*
 * Half of a phone, evaluated before the app's bundle and in the same world: what the JavaScript engine, the native modules
 * and the screen of a phone are to the app. There are no globals of a browser, nor of Node, but `host`: timers, `fetch`,
 * and `fail`, which is told of every error.
 */
/* global host */
globalThis.global = globalThis;

// The phones' engine lacks these.
for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) {
  delete Intl[name];
}
for (const name of ['Atomics', 'SharedArrayBuffer', 'WebAssembly']) delete globalThis[name];

const queueMicrotask = (run) => void Promise.resolve().then(run);
Object.assign(globalThis, {
  HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
  RN$registerCallableModule: (name, make) => {
    callable[name] = make;
  },
  cancelAnimationFrame: host.clearTimeout,
  clearImmediate: host.clearTimeout,
  clearInterval: host.clearTimeout,
  clearTimeout: host.clearTimeout,
  nativeLoggingHook: (message, level) => level > 2 && host.fail(message),
  nativePerformanceNow: host.now,
  queueMicrotask,
  requestAnimationFrame: (run) => host.setTimeout(() => run(host.now()), 16),
  setImmediate: (run, ...values) => host.setTimeout(() => run(...values), 0),
  setInterval: host.setInterval,
  setTimeout: host.setTimeout,
  TextEncoder: class {
    encode = (text) => Uint8Array.from(unescape(encodeURIComponent(text)), (character) => character.charCodeAt(0));
  },
});
/** The phone's own scheduler lets timers and answers through between React's pieces of work. */
const schedule = (task) =>
  host.setTimeout(() => {
    task.work = task.work?.(false);
    if (typeof task.work === 'function') schedule(task);
  }, 0);
globalThis.nativeRuntimeScheduler = {
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_cancelCallback: (task) => {
    task.work = undefined;
  },
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_now: host.now,
  unstable_requestPaint() {},
  unstable_scheduleCallback: (_priority, work) => {
    const task = { work };
    schedule(task);
    return task;
  },
  unstable_shouldYield: () => false,
};

/** The modules of the app that the phone calls. */
const callable = {};

class EventEmitter {
  listeners = {};
  addListener(event, listener) {
    this.listeners[event] = [...(this.listeners[event] ?? []), listener];
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event, listener) {
    this.listeners[event] = this.listeners[event].filter((known) => known !== listener);
  }
  emit(event, ...values) {
    for (const listener of this.listeners[event] ?? []) listener(...values);
  }
}
class SharedObject extends EventEmitter {
  release() {}
}

/** Whatever is asked of it: a function, a class and a record of more of the same. Only what is known differs. */
const anything = (name, known) =>
  new Proxy(Object.assign(class extends SharedObject {}, known), {
    get(made, key) {
      if (key in made || typeof key === 'symbol' || ['then', 'toJSON', '$$typeof'].includes(key)) return made[key];
      made[key] = anything(`${name}.${key}`);
      return made[key];
    },
    has: () => true,
    apply: () => (/(Async|Promise)$/.test(name) ? Promise.resolve() : undefined),
  });
const resolving = (value) => () => Promise.resolve(value);

// React Native's modules

const size = { width: 400, height: 800, scale: 2, fontScale: 1 };
const constants = {
  AppState: { initialAppState: 'active' },
  DeviceInfo: { Dimensions: { window: size, screen: size } },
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

const emit = (event, ...values) => callable.RCTDeviceEventEmitter().emit(event, values);
const request = async (id, { method, url, headers, data }) => {
  try {
    const answer = await host.fetch(url, { method, headers, body: data?.string });
    emit('didReceiveNetworkResponse', id, answer.status, answer.headers, url);
    emit('didReceiveNetworkData', id, answer.text);
    emit('didCompleteNetworkResponse', id, '', false);
  } catch (error) {
    emit('didCompleteNetworkResponse', id, String(error), false);
  }
};
let requests = 0;

/** Firebase first asks which functions there are. */
const promising = (...names) => Object.fromEntries(names.map((name) => [name, resolving(null)]));

const own = {
  AppState: { getCurrentAppState: (tell) => tell({ app_state: 'active' }) },
  ExceptionsManager: { reportException: ({ message, stack }) => host.fail(`${message} ${JSON.stringify(stack[0])}`) },
  IntentAndroid: { getInitialURL: resolving(null) },
  LinkingManager: { getInitialURL: resolving(null) },
  NativeRNFBTurboCrashlytics: { log() {}, ...promising('setAttribute', 'setUserId') },
  NativeRNFBTurboPerf: promising('startHttpMetric', 'stopHttpMetric', 'startTrace', 'stopTrace'),
  Networking: {
    sendRequest: (...values) => {
      requests += 1;
      if (host.os === 'ios') {
        const [query, tell] = values;
        tell(requests);
        return void request(requests, query);
      }
      const [method, url, id, headers, data] = values;
      request(id, { method, url, headers: Object.fromEntries(headers), data });
    },
  },
  NativeMicrotasksCxx: { queueMicrotask },
  NotifeeApiModule: { ...promising('createChannel'), getTriggerNotifications: resolving([]) },
  PlatformLocalStorage: {
    getAllKeys: (tell) => tell(null, []),
    multiGet: (keys, tell) =>
      tell(
        null,
        keys.map((key) => [key, null]),
      ),
    multiRemove: (_keys, tell) => tell(null),
    multiSet: (_pairs, tell) => tell(null),
  },
  ReanimatedModule: { installTurboModule: () => true },
  WorkletsModule: { installTurboModule: () => true },
  RNCNetInfo: {
    getCurrentState: resolving({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }),
  },
};
// Reanimated's other half runs beside the app's JavaScript.
globalThis.__RUNTIME_KIND = 1;
const worklets = new Proxy(
  { getStaticFeatureFlag: () => false },
  { get: (known, name) => known[name] ?? (() => ({})) },
);
Object.assign(globalThis, { __workletsModuleProxy: worklets, __reanimatedModuleProxy: worklets });

/** Only development tools bring these, and the last ones only Android. */
const ofAndroid = ['ExpoBackgroundTask', 'NotifeeApiModule'];
const absent = ['EXDevLauncher', 'ExpoGo', 'ExpoUpdates', ...(host.os === 'ios' ? ofAndroid : [])];
const modules = {};
const turboModule = (name) => {
  if (absent.includes(name)) return null;
  modules[name] ??= anything(name, { getConstants: () => constants[name] ?? {}, ...constants[name], ...own[name] });
  return modules[name];
};
globalThis.__turboModuleProxy = turboModule;
globalThis.nativeModuleProxy = new Proxy({}, { get: (_target, name) => turboModule(name) });

// Expo's modules

/** There are no files yet. */
class FileSystemEntry extends SharedObject {
  exists = false;
  constructor(uri) {
    super();
    this.uri = uri;
  }
  validatePath() {}
  info = () => ({ exists: false });
  create() {}
  write() {}
  delete() {}
  text = () => Promise.reject(new Error(`${this.uri} is no file`));
}
class Response extends SharedObject {
  get status() {
    return this.answer.status;
  }
  get _rawHeaders() {
    return Object.entries(this.answer.headers);
  }
  async text() {
    return this.answer.text;
  }
}
class Request extends SharedObject {
  constructor(response) {
    super();
    this.response = response;
  }
  async start(url, { method, headers }, body) {
    this.response.answer = await host.fetch(url, { method, headers, body });
  }
}
const expoModules = {
  ExpoFetchModule: { NativeRequest: Request, NativeResponse: Response },
  ExpoFontLoader: anything('ExpoFontLoader', { getLoadedFonts: () => [] }),
  FileSystem: anything('FileSystem', {
    cacheDirectory: 'file:///cache/',
    documentDirectory: 'file:///documents/',
    FileSystemDirectory: FileSystemEntry,
    FileSystemFile: FileSystemEntry,
  }),
  ExponentConstants: { manifest: { name: 'Quillmoor', slug: 'quillmoor' }, executionEnvironment: 'standalone' },
};

globalThis.expo = {
  EventEmitter,
  SharedObject,
  SharedRef: class extends SharedObject {},
  NativeModule: EventEmitter,
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  modules: new Proxy(expoModules, {
    get: (known, name) => {
      if (!absent.includes(name)) known[name] ??= anything(name, { addListener: () => ({ remove() {} }) });
      return known[name];
    },
  }),
};

// The screen: React hands over a tree of views, and says when it is complete.

let shown = [];
let report;
/** A view learns its place once it is on the screen. */
const createNode = (_tag, name, _root, props, instance) => {
  const { width, height } = size;
  const tell = (event, value) => host.setTimeout(() => report(instance, event, value), 20);
  if (props?.onLayout) tell('topLayout', { layout: { x: 0, y: 0, width, height } });
  if (name === 'RNCSafeAreaProvider') {
    const insets = { top: 24, bottom: 24, left: 0, right: 0 };
    tell('topInsetsChange', { insets, frame: { x: 0, y: 0, width, height } });
  }
  return { props: { ...props }, children: [] };
};
const screen = {
  appendChild: (parent, child) => parent.children.push(child),
  appendChildToSet: (set, child) => set.push(child),
  cloneNode: (from) => ({ ...from }),
  cloneNodeWithNewChildren: (from, children = []) => ({ ...from, children }),
  cloneNodeWithNewChildrenAndProps: (from, props) => ({ ...from, props: { ...from.props, ...props }, children: [] }),
  cloneNodeWithNewProps: (from, props) => ({ ...from, props: { ...from.props, ...props } }),
  completeRoot: (_root, set) => {
    shown = set;
  },
  createChildSet: () => [],
  createNode,
  registerEventHandler: (handler) => {
    report = handler;
  },
};
globalThis.nativeFabricUIManager = anything('screen', {
  ...screen,
  unstable_ContinuousEventPriority: 8,
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_IdleEventPriority: 268_435_456,
  unstable_getCurrentEventPriority: () => 32,
});

const textsOf = ({ props, children }) => [props.text, props.accessibilityLabel, ...children.flatMap(textsOf)];

/** What `phones.ts` drives. */
globalThis.device = {
  /** The sandbox build asks a page's address whom to enter as. Once it has, there is no such thing any more. */
  ask: (search) => {
    globalThis.location = {
      get search() {
        delete globalThis.location;
        return search;
      },
    };
  },
  start: () => callable.AppRegistry().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true }),
  texts: () => shown.flatMap(textsOf).filter(Boolean),
};
