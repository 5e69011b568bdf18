const isReduced = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;

/** Asks the browser instead of Reanimated, which would often be loaded at the start only for this. */
export const isMotionReduced = () => isReduced;
