/**
 * Returns the position between `before` and `after`, the new texts on both sides of the cursor. Android needs another
 * position.
 */
export const placeCursor = (_drawn: string, before: string, _after: string) => before.length;
