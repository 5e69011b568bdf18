/**
 * For a view that shows the beginning of a text. Phones lay a text out no higher than the view around it, so that it
 * can't tell how long it is: only what scrolls has its whole height.
 */
export const folded = { overflow: 'scroll' } as const;
