/** Does nothing: phones animate views outside the app's JavaScript thread. */
export const moveAtOnce = () => undefined;
