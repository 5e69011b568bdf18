/**
 * Android moves the cursor before it draws the text of the same moment, and then leaves it as far from the text's end. So
 * its place is one in the text that is still drawn.
 */
export const placeCursor = (drawn: string, _before: string, after: string) => Math.max(0, drawn.length - after.length);
