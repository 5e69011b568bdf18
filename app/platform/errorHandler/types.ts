/** Told of every error that nobody has caught. After a fatal one the app can't be relied on any more. */
export type ErrorHandler = (error: unknown, isFatal: boolean) => void;
