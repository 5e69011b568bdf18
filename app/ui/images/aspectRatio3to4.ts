/** Returns the height of a 4:3 image with this width. */
export const aspectRatio3to4 = (width: number) => (width * 3) / 4;
