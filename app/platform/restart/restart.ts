import { reloadAppAsync } from 'expo';

/** Starts the app's scripts anew, as if the app had just been opened. */
export const restart = (): Promise<void> => reloadAppAsync();
