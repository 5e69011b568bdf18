/** Starts the app's scripts anew, as if the app had just been opened. */
export const restart = async (): Promise<void> => location.reload();
