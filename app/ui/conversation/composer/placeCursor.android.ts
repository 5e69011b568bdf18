/**
 * Returns the position that puts the cursor between the two new texts. Android moves the cursor before it draws the new text,
 * and then keeps the cursor's distance from the end. So the position must refer to the old text.
 */
export const placeCursor = (drawn: string, _before: string, after: string) => Math.max(0, drawn.length - after.length);
