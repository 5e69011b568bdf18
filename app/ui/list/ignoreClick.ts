/** A finger that has dragged something presses nothing. */
export const ignoreClick = () => {};
