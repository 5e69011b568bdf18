import { colorTable } from '@/common/theme/colorTable';

/** Makes white text readable on top of a video. */
export const shadow = {
  textShadowColor: colorTable.colors.black,
  textShadowRadius: 6,
  textShadowOffset: { width: 0, height: 0 },
};
