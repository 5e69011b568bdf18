/**
 * Returns the two heights at which a sheet can rest: the height at which it opens, and the height up to which the user can drag
 * it. Neither is more than `usableHeight`, and longer content scrolls. Until the sheet is measured, it counts as a sheet of
 * full height.
 */
export const getSnapPoints = (sheetHeight: number, usableHeight: number, maxHeight: number) => {
  'worklet';
  const highest = Math.min(sheetHeight || usableHeight, usableHeight);
  return [Math.min(maxHeight || highest, highest), highest];
};
