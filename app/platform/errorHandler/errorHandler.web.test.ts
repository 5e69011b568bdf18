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

test('a page that came in place of a script which was fetched later is no crash, and a start that fails is one', () => {
  const handler = jest.fn();
  installGlobalErrorHandler(handler);
  const script = document.createElement('script');
  jest.spyOn(document, 'currentScript', 'get').mockReturnValue(script);
  const error = new SyntaxError("Unexpected token '<'");
  script.async = true;
  dispatchEvent(new ErrorEvent('error', { error }));
  expect(handler).not.toHaveBeenCalled();
  script.async = false;
  dispatchEvent(new ErrorEvent('error', { error }));
  expect(handler).toHaveBeenCalledWith(error, true);
});
