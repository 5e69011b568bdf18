import { isIOS, phone } from './world';

/* The global functions that React Native's C++ code adds to the JavaScript engine. */

/** The app's modules that native code may call. */
const callable: Record<string, () => any> = {};
export const call = (name: string) => callable[name]();
/** Sends an event to the app. */
export const emit = (event: string, ...values: unknown[]) => callable.RCTDeviceEventEmitter?.().emit(event, ...values);

/** Wraps a callback so that an uncaught error is reported to the app as fatal, as on a phone. */
export const safely =
  <Values extends unknown[], Result>(run: (...values: Values) => Result) =>
  (...values: Values) => {
    try {
      return run(...values);
    } catch (error) {
      if (!phone.ErrorUtils) throw error;
      phone.ErrorUtils.reportFatalError(error);
    }
  };

type Task = { work?: (isLate: boolean) => Task['work'] };
/** Runs React's tasks in separate steps, so that timers and responses can run between them. */
const schedule = (task: Task) => {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    port1.close();
    const { work } = task;
    task.work = undefined;
    const rest = work && safely(work)(false);
    if (typeof rest !== 'function') return;
    task.work = rest;
    schedule(task);
  };
  port2.postMessage(0);
};

/** Timers that are due while the app is in the background. Android stops timers there, so they run when the app returns. */
const due = new Map<number, () => void>();
let isStill = false;
export const stopTimers = (isAway: boolean) => {
  isStill = isAway && !isIOS;
  if (isStill) return;
  for (const run of due.values()) run();
  due.clear();
};
const timersOf =
  (start: (run: () => void, time?: number) => number) =>
  (run: (...values: unknown[]) => void, time?: number, ...values: unknown[]) => {
    const go = safely(() => run(...values));
    const id = start(() => (isStill ? due.set(id, go) : go()), time);
    return id;
  };
const clearTimer = (id: number) => {
  due.delete(id);
  clearTimeout(id);
};

/**
 * In milliseconds. On a phone, the time passed to an animation frame is at most this much in the past. In a busy browser it can
 * be older.
 */
const FRAME = 16;

const LEVELS = ['debug', 'info', 'warn', 'error'] as const;

Object.assign(phone, {
  global: phone,
  HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}), enablePromiseRejectionTracker() {} },
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  // Only iPhones list the views that use React Native's old architecture.
  RN$LegacyInterop_UIManager_getConstants: () => (isIOS ? { RCTTWLocalVideoView: {}, RCTTWRemoteVideoView: {} } : {}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
  RN$registerCallableModule: (name: string, make: () => unknown) => {
    callable[name] = make;
  },
  __nativeComponentRegistry__hasComponent: () => true,
  nativeLoggingHook: (message: string, level: number) => console[LEVELS[level] ?? 'log'](message),
  nativePerformanceNow: () => performance.now(),
  queueMicrotask: (run: () => void) => queueMicrotask(safely(run)),
  requestAnimationFrame: (run: FrameRequestCallback) =>
    requestAnimationFrame(safely((time: number) => run(Math.max(time, performance.now() - FRAME)))),
  cancelAnimationFrame: (id: number) => cancelAnimationFrame(id),
  setTimeout: timersOf((run, time) => window.setTimeout(run, time)),
  setInterval: timersOf((run, time) => window.setInterval(run, time)),
  setImmediate: (run: () => void, ...values: []) => setTimeout(safely(run), 0, ...values),
  clearTimeout: clearTimer,
  clearInterval: clearTimer,
  clearImmediate: (id: number) => clearTimeout(id),
  atob: (text: string) => atob(text),
  btoa: (text: string) => btoa(text),
  TextEncoder: class {
    encode = (text: string) => new TextEncoder().encode(text);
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
    unstable_now: () => performance.now(),
    unstable_requestPaint() {},
    unstable_scheduleCallback: (_priority: number, work: Task['work']) => {
      const task = { work };
      schedule(task);
      return task;
    },
    unstable_shouldYield: () => false,
  },
});
