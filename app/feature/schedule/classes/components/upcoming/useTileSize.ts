import { useWindowDimensions } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { isTablet } from '@/ui/screen/device';
import { BreakPoint } from '@/ui/screen/screenSize';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';

/** The minimum height of a tile, in points. All texts of a class fit into it. */
const LOWEST = 164;

const getShare = (isRedesigned: boolean, isLarge: boolean) => {
  if (!isTablet()) return 0.6;
  if (isRedesigned) return isLarge ? 0.3 : 0.29;
  return isLarge ? 0.25 : 0.33;
};

/**
 * Returns the size of the class tiles on the home screen. The height fits the texts, and the width leaves a part of the next
 * tile visible.
 */
export const useTileSize = () => {
  const window = useWindowDimensions();
  const { allowFontScaling } = useAllowFontScale();
  const { allowTotalRedesign } = useFeatureFlags();
  const width = Math.round(window.width * getShare(allowTotalRedesign, window.width >= BreakPoint.XL));
  const lowest = allowFontScaling ? LOWEST * window.fontScale : LOWEST;
  return { width, height: Math.round(Math.max(allowTotalRedesign ? width : width / 1.625, lowest)) };
};
