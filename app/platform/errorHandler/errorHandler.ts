import type { ErrorHandler } from './types';

/** Puts the handler behind those that are there already: the phone's own, and the crash reporter's. */
export const installGlobalErrorHandler = (handler: ErrorHandler) => {
  const previous = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal = false) => {
    // Told of a fatal error, the phone's own handler ends the app at once, before anything could be saved.
    previous(error, false);
    handler(error, isFatal);
  });
};

/** Hands on an error that was caught but leaves the app unusable. */
export const reportFatalError = (error: unknown) => ErrorUtils.getGlobalHandler()(error, true);
