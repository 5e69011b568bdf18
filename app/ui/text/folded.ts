/**
 * The style for a text of which only the beginning is visible, but whose full height has to be measured. Without this style,
 * phones make the text no higher than the view around it.
 */
export const folded = { overflow: 'scroll' } as const;
