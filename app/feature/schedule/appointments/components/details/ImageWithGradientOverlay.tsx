import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';

const LOWEST = 332;

/**
 * Returns the height of the picture. On tablets the picture is higher, so that it doesn't become a narrow strip, but it leaves
 * room for the content below.
 */
export const useGradientImageHeight = () => {
  const { width, height } = useWindowDimensions();
  return Math.max(LOWEST, Math.round(Math.min(width * 0.55, height * 0.4)));
};

const dark = 'rgba(20, 15, 16, 0)';

type Props = { source: ImageSourcePropType; children?: ReactNode };

/** The picture at the top of a dark screen, which fades into the background. */
export const ImageWithGradientOverlay = ({ source, children }: Props) => {
  const { width } = useWindowDimensions();
  const height = useGradientImageHeight();
  return (
    <View style={[styles.head, { height }]}>
      {/* The pictures show people, with their heads at the top. So a picture that is too high is cut off at the bottom. */}
      <Image resizeMode="cover" source={source} style={{ width: '100%', height: Math.max(height, width * 0.85) }} />
      <LinearGradient
        colors={[dark, dark, 'rgba(21, 17, 18, 0.91)', colors.neutral[500]]}
        locations={[0, 0.3, 0.7, 1]}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </LinearGradient>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { width: '100%', overflow: 'hidden' },
});
