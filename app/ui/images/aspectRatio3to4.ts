/** How high a picture is that fills the width, three parts to four. */
export const aspectRatio3to4 = (width: number) => (width * 3) / 4;
