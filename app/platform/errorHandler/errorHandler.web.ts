import type { ErrorHandler } from './types';

/**
 * An error that a script throws is as fatal as on the phone. A promise that is rejected without anybody waiting for it is
 * not: the phone goes on after one, too.
 */
export const installGlobalErrorHandler = (handler: ErrorHandler) => {
  addEventListener('error', ({ error }) => {
    // The browser's own notices, such as a late resize observer, and the errors of foreign scripts come without one.
    if (error) handler(error, true);
  });
  addEventListener('unhandledrejection', ({ reason }) => handler(reason, false));
};

/** Hands on an error that was caught but leaves the app unusable. */
export const reportFatalError = (error: unknown) => reportError(error);
