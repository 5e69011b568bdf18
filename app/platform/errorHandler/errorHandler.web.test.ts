/** @jest-environment jsdom */
import { installGlobalErrorHandler } from './errorHandler.web';

// Both listeners sit on the global object, so dispatching an event there is enough to trigger
// them.
test("an uncaught error is fatal, an unhandled rejection isn't, and browser notices are ignored", () => {
  const handler = jest.fn();
  installGlobalErrorHandler(handler);
  const error = new Error('crash');
  dispatchEvent(new ErrorEvent('error', { error }));
  dispatchEvent(new ErrorEvent('error', { message: 'ResizeObserver loop completed with undelivered notifications.' }));
  // A plain event with a `reason` will do, since the listener reads nothing else from it.
  dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: 'late answer' }));
  expect(handler.mock.calls).toEqual([
    [error, true],
    ['late answer', false],
  ]);
});

test('ignores the error of a late script that the server has replaced by a page, but reports that of the first script', () => {
  const handler = jest.fn();
  installGlobalErrorHandler(handler);
  const script = document.createElement('script');
  // Returns the same element at each read, so changing `async` below is enough to switch from a
  // late script to a first one.
  jest.spyOn(document, 'currentScript', 'get').mockReturnValue(script);
  const error = new SyntaxError("Unexpected token '<'");
  script.async = true;
  dispatchEvent(new ErrorEvent('error', { error }));
  expect(handler).not.toHaveBeenCalled();
  script.async = false;
  // The same error counts now, so the script decides, not the message.
  dispatchEvent(new ErrorEvent('error', { error }));
  expect(handler).toHaveBeenCalledWith(error, true);
});
