import { host } from './host';

/* The phones' JavaScript engine, with what React Native's own half in C++ adds to it. */

/** What Node has, or will have, and the phones' engine lacks. */
const lacking = `
  Array.fromAsync Array.prototype.toSorted ArrayBuffer.prototype.resize ArrayBuffer.prototype.transfer Atomics
  FinalizationRegistry Float16Array Iterator Map.groupBy Math.f16round Object.groupBy Promise.try Promise.withResolvers
  RegExp.escape SharedArrayBuffer Symbol.asyncDispose Symbol.dispose Uint8Array.fromBase64 Uint8Array.prototype.toBase64
  WebAssembly Intl.DateTimeFormat.prototype.formatRange Intl.DisplayNames Intl.DurationFormat Intl.ListFormat Intl.Locale
  Intl.NumberFormat.prototype.formatRange Intl.PluralRules Intl.RelativeTimeFormat Intl.Segmenter Intl.supportedValuesOf`;
for (const name of lacking.trim().split(/\s+/)) {
  const [last, ...owners] = name.split('.').reverse();
  const owner = owners.reduceRight<any>((from, key) => from?.[key], globalThis);
  if (owner) Reflect.deleteProperty(owner, last);
}

/** The modules of the app that the phone calls. */
export const callable: Record<string, () => any> = {};
/** Tells the app what has happened. */
export const emit = (event: string, ...values: unknown[]) => callable.RCTDeviceEventEmitter().emit(event, ...values);

export const queueMicrotask = (run: () => void) => void Promise.resolve().then(run);

type Task = { work?: ((isLate: boolean) => unknown) | unknown };
/** The phone's own scheduler lets timers and answers through between React's pieces of work. */
const schedule = (task: Task) =>
  host.setTimeout(() => {
    task.work = typeof task.work === 'function' ? task.work(false) : undefined;
    if (task.work) schedule(task);
  }, 0);

const worklets = new Proxy({ getStaticFeatureFlag: () => false } as Record<string, unknown>, {
  get: (known, name: string) => known[name] ?? (() => ({})),
});

Object.assign(globalThis, {
  global: globalThis,
  HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  // An iPhone lists its views of the older kind.
  RN$LegacyInterop_UIManager_getConstants: () => ({ RCTTWLocalVideoView: {}, RCTTWRemoteVideoView: {} }),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
  RN$registerCallableModule: (name: string, make: () => unknown) => {
    callable[name] = make;
  },
  __nativeComponentRegistry__hasComponent: () => true,
  cancelAnimationFrame: host.clearTimeout,
  clearImmediate: host.clearTimeout,
  clearInterval: host.clearTimeout,
  clearTimeout: host.clearTimeout,
  nativeLoggingHook: (message: string, level: number) => level > 2 && host.fail(message),
  nativePerformanceNow: host.now,
  queueMicrotask,
  requestAnimationFrame: (run: (time: number) => void) => host.setTimeout(() => run(host.now()), 16),
  setImmediate: (run: (...values: unknown[]) => void, ...values: unknown[]) => host.setTimeout(() => run(...values), 0),
  setInterval: host.setInterval,
  setTimeout: host.setTimeout,
  TextEncoder: class {
    encode = (text: string) => Uint8Array.from(host.toBytes(text, 'utf8'));
  },
  nativeRuntimeScheduler: {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_cancelCallback: (task: Task) => {
      task.work = undefined;
    },
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_now: host.now,
    unstable_requestPaint() {},
    unstable_scheduleCallback: (_priority: number, work: Task['work']) => {
      const task = { work };
      schedule(task);
      return task;
    },
    unstable_shouldYield: () => false,
  },
  // What animates on a phone's other thread does so in the app's own world here, as in the animation library's own tests.
  jest: {},
  process: { env: { JEST_WORKER_ID: '1' } },
  __RUNTIME_KIND: 1,
  __workletsModuleProxy: worklets,
  __reanimatedModuleProxy: worklets,
  _getAnimationTimestamp: host.now,
});
