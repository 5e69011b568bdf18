/**
 * Returns the heights at which a sheet can rest: where it opens, and how far up the user can drag it. Neither is more than the
 * usable height, and the rest of the content scrolls. A sheet that isn't measured yet counts as one of full height.
 */
export const getSnapPoints = (sheetHeight: number, usableHeight: number, maxHeight: number) => {
  'worklet';
  const highest = Math.min(sheetHeight || usableHeight, usableHeight);
  return [Math.min(maxHeight || highest, highest), highest];
};
