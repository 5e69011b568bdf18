/** Called with every uncaught error. After a fatal error the app may no longer work. */
export type ErrorHandler = (error: unknown, isFatal: boolean) => void;
