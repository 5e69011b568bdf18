export const folded = { overflow: 'hidden' } as const;
