/**
 * For a view that shows only the beginning of a text. On phones a text is never higher than the view around it, so its full
 * height can't be measured. In a scrolling view it can.
 */
export const folded = { overflow: 'scroll' } as const;
