const isReduced = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;

/** As on a phone, where Reanimated is asked. Here it would be evaluated for nothing else at many a start. */
export const isMotionReduced = () => isReduced;
