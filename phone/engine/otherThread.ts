import { phone } from './world';

/*
 * What a phone does on its other thread, such as animations that hang on a finger, is done in the app's own world here, as in
 * the animation library's own tests. `changes.ts` leads the library's code here.
 */

const module: Record<string, unknown> = {
  getStaticFeatureFlag: () => false,
  createSerializableArray: (values: unknown[]) => values,
  scheduleOnUI: (all: (() => void)[]) => {
    for (const run of all) run();
  },
  runOnUISync: (run: () => unknown) => run(),
  handlePromise: (settle: (value: unknown) => void, value: unknown) => settle(value),
};
const all = new Proxy(module, { get: (known, name: string) => known[name] ?? (() => ({})) });

Object.assign(phone, {
  jest: {},
  process: { env: { JEST_WORKER_ID: '1' } },
  __callMicrotasks() {},
  __RUNTIME_KIND: 1,
  __serializer: (value: unknown) => value,
  __workletsModuleProxy: all,
  __reanimatedModuleProxy: all,
  _getAnimationTimestamp: () => performance.now(),
  _REANIMATED_IS_REDUCED_MOTION: matchMedia('(prefers-reduced-motion: reduce)').matches,
});

/** What the changed code calls: each part of the phone adds what it can do. */
export const otherThread: Record<string, (...values: any[]) => unknown> = {};
phone.otherThread = otherThread;
