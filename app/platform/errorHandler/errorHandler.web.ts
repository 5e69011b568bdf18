import type { ErrorHandler } from './types';

/**
 * Is a script being read that was fetched later? All that it does then is define modules, so what is read is none: the server
 * has it no more and sent a page in its place. Who asked for the code deals with that.
 */
const isReadingLateScript = () => document.currentScript instanceof HTMLScriptElement && document.currentScript.async;

/**
 * An error that a script throws is as fatal as on the phone. A promise that is rejected without anybody waiting for it is
 * not: the phone goes on after one, too.
 */
export const installGlobalErrorHandler = (handler: ErrorHandler) => {
  addEventListener('error', ({ error }) => {
    // The browser's own notices, such as a late resize observer, and the errors of foreign scripts come without one.
    if (error && !isReadingLateScript()) handler(error, true);
  });
  addEventListener('unhandledrejection', ({ reason }) => handler(reason, false));
};

/** Hands on an error that was caught but leaves the app unusable. */
export const reportFatalError = (error: unknown) => reportError(error);
