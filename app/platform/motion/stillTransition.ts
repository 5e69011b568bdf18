const atOnce = { animation: 'timing', config: { duration: 0 } } as const;

/**
 * How screens come and go without movement. Where they have no animation at all, the phone takes down whatever one of them
 * covers, and builds it anew on the way back: pictures blink, and web pages load again.
 */
export const stillTransition = { transitionSpec: { open: atOnce, close: atOnce } };
