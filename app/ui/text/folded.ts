/**
 * For a view that shows only the beginning of a text, but has to measure the full height of the text. On phones a text is never
 * higher than the view around it, unless this view can scroll.
 */
export const folded = { overflow: 'scroll' } as const;
