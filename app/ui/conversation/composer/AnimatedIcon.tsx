/*
 * Draws a tinted image whose opacity and scale both follow one animated value, which runs to 1 or
 * 0 over 200 ms when `show` changes.
 */
import { useEffect, useState } from 'react';
import { Animated, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { animate } from '@/ui/kit/motion/animate';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

type Props = { source: ImageSourcePropType; show: boolean; tintColor?: string; style?: StyleProp<ImageStyle> };

/** An icon that grows when it appears and shrinks when it disappears. */
export const AnimatedIcon = ({ source, show, tintColor, style }: Props) => {
  const color = getMarkColor(useTheme());
  // Starts at the value for `show`, so an icon mounted as visible is at full size at once. The
  // initializer runs once, so re-renders keep the same value.
  const [shown] = useState(() => new Animated.Value(Number(show)));
  useEffect(() => {
    animate(shown, { toValue: Number(show), duration: 200, useNativeDriver: true }).start();
  }, [show, shown]);
  return (
    <Animated.Image
      source={source}
      style={[style, { tintColor: tintColor ?? color, opacity: shown, transform: [{ scale: shown }] }]}
    />
  );
};
