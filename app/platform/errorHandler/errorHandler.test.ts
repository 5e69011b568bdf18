import { installGlobalErrorHandler, reportFatalError } from './errorHandler';

test("the phone's own handler hears of an error first, and doesn't end the app before ours is through", () => {
  const calls: unknown[][] = [];
  let current = (...call: unknown[]) => void calls.push(['phone', ...call]);
  (globalThis as any).ErrorUtils = {
    getGlobalHandler: () => current,
    setGlobalHandler: (handler: typeof current) => {
      current = handler;
    },
  };
  installGlobalErrorHandler((...call) => calls.push(['app', ...call]));
  current('late answer', false);
  reportFatalError('crash');
  expect(calls).toEqual([
    ['phone', 'late answer', false],
    ['app', 'late answer', false],
    ['phone', 'crash', false],
    ['app', 'crash', true],
  ]);
});
