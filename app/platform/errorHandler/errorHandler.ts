import type { ErrorHandler } from './types';

/** Adds a handler that runs after the existing ones of the phone and the crash reporter. */
export const installGlobalErrorHandler = (handler: ErrorHandler) => {
  const previous = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal = false) => {
    // Tell the phone's own handler that the error isn't fatal. Otherwise it would end the app at once, before the app could
    // save anything.
    previous(error, false);
    handler(error, isFatal);
  });
};

/** Reports an error that was caught but makes the app unusable. */
export const reportFatalError = (error: unknown) => ErrorUtils.getGlobalHandler()(error, true);
