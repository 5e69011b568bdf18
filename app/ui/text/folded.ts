/**
 * For a view that shows only the beginning of a text, but has to measure the text's full height. Without this style, phones
 * make the text no higher than the view.
 */
export const folded = { overflow: 'scroll' } as const;
