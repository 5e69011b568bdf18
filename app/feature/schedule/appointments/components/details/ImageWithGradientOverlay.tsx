import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';

export const GRADIENT_IMAGE_HEIGHT = 332;

const dark = 'rgba(20, 15, 16, 0)';

type Props = { source: ImageSourcePropType; children?: ReactNode };

/** The head of a dark screen: a picture that fades into it. */
export const ImageWithGradientOverlay = ({ source, children }: Props) => (
  <View style={styles.head}>
    <Image resizeMode="cover" source={source} style={styles.image} />
    <LinearGradient
      colors={[dark, dark, 'rgba(21, 17, 18, 0.91)', colors.neutral[500]]}
      locations={[0, 0.3, 0.7, 1]}
      style={StyleSheet.absoluteFill}
    >
      {children}
    </LinearGradient>
  </View>
);

const styles = StyleSheet.create({
  head: { width: '100%', height: GRADIENT_IMAGE_HEIGHT, overflow: 'hidden' },
  image: { width: '100%', height: GRADIENT_IMAGE_HEIGHT },
});
