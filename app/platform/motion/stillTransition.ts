const atOnce = { animation: 'timing', config: { duration: 0 } } as const;

/**
 * Opens and closes screens without movement. Without any animation, the phone would remove a covered screen and build it again
 * on the way back: pictures would flicker, and web pages would reload.
 */
export const stillTransition = { transitionSpec: { open: atOnce, close: atOnce } };
