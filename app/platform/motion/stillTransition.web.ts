/** Opens and closes screens without movement. Browsers keep covered screens, so no animation is needed. */
export const stillTransition = { animation: 'none' } as const;
