/*
 * Wraps the content of a tile in a pressable area with a picture from `uri` behind it. The picture
 * fills the tile absolutely, and the gradient comes after it, so it is painted over the picture
 * and carries the children.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { TILE } from '@/feature/schedule/appointments/components/upcoming/AppointmentTile';
import { Image } from '@/ui/images/Image';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = { uri: string; onPress: () => void; testID?: string; children: ReactNode };

/** A tile with a picture of the club, which is darkened to make white text readable. */
export const AppointmentBrandedTileWrapper = ({ uri, onPress, testID, children }: Props) => (
  <Pressable
    accessibilityRole="none"
    accessible={false}
    tabIndex={-1}
    onPress={onPress}
    style={styles.tile}
    testID={getTestID(testID)}
  >
    <Image resizeMode="cover" source={{ uri }} style={StyleSheet.absoluteFill} />
    <LinearGradient colors={shade} style={styles.content}>
      {children}
    </LinearGradient>
  </Pressable>
);

/**
 * Runs from 40% black at the top to 90% at the bottom, where the shade is strongest.
 */
const shade = [changeOpacity(colors.black, 0.4), changeOpacity(colors.black, 0.9)] as const;

/**
 * `overflow` cuts the picture off at the rounded corners.
 */
const styles = StyleSheet.create({
  tile: { ...TILE, borderRadius: 12, overflow: 'hidden', backgroundColor: colors.neutral[500] },
  content: { flex: 1, padding: 17 },
});
