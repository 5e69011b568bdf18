import type { ErrorHandler } from './types';

/**
 * True while the browser runs a script that was fetched later. Such scripts only define modules, so an error means that the
 * server no longer has the script and sent a page instead. The code that requested the script handles that.
 */
const isReadingLateScript = () => document.currentScript instanceof HTMLScriptElement && document.currentScript.async;

/**
 * Treats an uncaught error as fatal, as on the phone. An unhandled promise rejection isn't fatal, since the phone app goes on
 * after one, too.
 */
export const installGlobalErrorHandler = (handler: ErrorHandler) => {
  addEventListener('error', ({ error }) => {
    // Some events have no error object and are ignored: the browser's own warnings, for example about a `ResizeObserver`, and
    // errors in scripts of other sites.
    if (error && !isReadingLateScript()) handler(error, true);
  });
  addEventListener('unhandledrejection', ({ reason }) => handler(reason, false));
};

/** Reports an error that was caught but makes the app unusable. */
export const reportFatalError = (error: unknown) => reportError(error);
