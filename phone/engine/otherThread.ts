import { phone } from './world';

/* A phone runs some code on a separate thread, such as animations that follow a finger. Here that code runs on the app's own
   thread, as in the animation library's own tests. `changes.ts` redirects the library's code to this module. */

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

/** The functions that the changed library code calls. Each part of the simulated phone adds its own. */
export const otherThread: Record<string, (...values: any[]) => unknown> = {};
phone.otherThread = otherThread;
