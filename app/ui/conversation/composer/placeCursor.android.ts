/**
 * Returns the position to set, so that the cursor is between `before` and `after` in the new text. Android moves the cursor
 * while the field still has the old text (`drawn`), and then keeps the cursor's distance from the end. So the position is
 * counted in the old text.
 */
export const placeCursor = (drawn: string, _before: string, after: string) => Math.max(0, drawn.length - after.length);
