/** Restarts the app's JavaScript, as if the app had just been opened. */
export const restart = async (): Promise<void> => location.reload();
