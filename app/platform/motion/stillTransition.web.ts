/** As on a phone. A browser keeps what is covered. */
export const stillTransition = { animation: 'none' } as const;
