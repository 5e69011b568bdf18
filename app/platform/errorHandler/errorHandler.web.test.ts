/** @jest-environment jsdom */
import { installGlobalErrorHandler } from './errorHandler.web';

test('a script error is fatal, a rejection that nobody waits for is not, and a notice of the browser is neither', () => {
  const handler = jest.fn();
  installGlobalErrorHandler(handler);
  const error = new Error('crash');
  dispatchEvent(new ErrorEvent('error', { error }));
  dispatchEvent(new ErrorEvent('error', { message: 'ResizeObserver loop completed with undelivered notifications.' }));
  dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: 'late answer' }));
  expect(handler.mock.calls).toEqual([
    [error, true],
    ['late answer', false],
  ]);
});
