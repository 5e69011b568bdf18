import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getImageSource } from '@/feature/community/challenges/images';
import type { ChallengeRecord } from '@/feature/community/challenges/types';
import { Image } from '@/ui/images/Image';

const gradient = ['#1C1D1F', 'rgba(28, 29, 31, 0.15)'] as const;

type Props = { source: ChallengeRecord['icon']; children?: ReactNode };

/** A challenge's picture, with a dark gradient behind the texts. The theme's colour is visible until the picture has loaded. */
export const ChallengeTileImage = ({ source, children }: Props) => (
  <View style={[styles.tile, { backgroundColor: useTheme().primaryColor || colorTable.colors.blue2 }]}>
    {source && <Image resizeMode="cover" source={getImageSource(source.id)} style={StyleSheet.absoluteFill} />}
    <LinearGradient colors={gradient} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.content}>
      {children}
    </LinearGradient>
  </View>
);

const styles = StyleSheet.create({
  tile: { flex: 1, borderRadius: 12, overflow: 'hidden' },
  content: { flex: 1, padding: 12 },
});
