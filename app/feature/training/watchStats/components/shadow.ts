import { colorTable } from '@/common/theme/colorTable';

/** Keeps white texts readable over a video. */
export const shadow = {
  textShadowColor: colorTable.colors.black,
  textShadowRadius: 6,
  textShadowOffset: { width: 0, height: 0 },
};
