/**
 * The heights at which a sheet rests: where it opens, and how far up it can be dragged. Neither is more than the usable
 * height; what doesn't fit is scrolled to. A sheet that isn't measured yet counts as one that fills it.
 */
export const getSnapPoints = (sheetHeight: number, usableHeight: number, maxHeight: number) => {
  'worklet';
  const highest = Math.min(sheetHeight || usableHeight, usableHeight);
  return [Math.min(maxHeight || highest, highest), highest];
};
