import { installGlobalErrorHandler, reportFatalError } from './errorHandler';

test("calls the phone's own handler first, and hides from it that an error is fatal", () => {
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
