/*
 * Lays out account entries as tappable tiles, with a warning badge on those that ask for one. The
 * tile width is computed from the window on every render, so the grid follows rotation and
 * resizing. Hidden entries are dropped before layout and leave no hole.
 */
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { AccountEntry } from '@/feature/home/more/useAccountEntries';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { getIconColor } from '@/ui/navbar/themeColorGetters';
import { BreakPoint } from '@/ui/screen/screenSize';
import { Cp } from '@/ui/text/Typography';

/**
 * Each id serves as the React key, so ids must differ within the list. All tiles share the one
 * testID.
 */
type Props = { profileData: readonly AccountEntry[]; testID?: string };

/**
 * The width calculation and the grid's styles both depend on this value, so they must keep using
 * the same one.
 */
const GAP = 16;

/** A grid of tiles with three columns. A press on a tile opens its screen. */
export const IconGridLayout = ({ profileData, testID }: Props) => {
  // The tint recolours every opaque pixel of an icon, so the images work as single-colour shapes.
  const tintColor = getIconColor(useTheme());
  const column = Math.min(useWindowDimensions().width, BreakPoint.LG);
  // Four gaps are the two between the columns and the two at the sides. At a column of 390 this
  // gives (390 - 64) / 3 = 108.67, floored to 108. Rounding up would make three tiles too wide for
  // the row and wrap the third.
  const width = Math.floor((column - 4 * GAP) / 3);
  return (
    <View style={styles.grid}>
      {profileData
        .filter(({ hide }) => !hide)
        .map(({ id, name, imageIcon, hasWarning, onPress }) => (
          <Touchable key={id} onPress={onPress} style={[styles.tile, { width }]} testID={getTestID(testID)}>
            <View style={styles.ring}>
              <Image resizeMode="contain" source={imageIcon} style={[styles.icon, { tintColor }]} />
              {hasWarning && <Image accessibilityLabel="Warning" source={buttonIcons.warning} style={styles.warning} />}
            </View>
            <Cp numberOfLines={2} style={styles.name}>
              {name}
            </Cp>
          </Touchable>
        ))}
    </View>
  );
};

/**
 * The ring's radius is half its size, which makes it a circle. The warning is positioned
 * absolutely, so it overlaps the ring's corner without moving the centred icon.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: GAP, paddingVertical: 8 },
  tile: {
    minHeight: 124,
    alignItems: 'center',
    gap: 10,
    paddingVertical: 14,
    paddingHorizontal: 6,
    borderRadius: 16,
    backgroundColor: colors.white,
    boxShadow: '0 1px 6px rgba(36, 31, 32, 0.12)',
  },
  ring: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 28,
    borderColor: colors.gray[500],
  },
  icon: { width: 28, height: 28 },
  warning: {
    position: 'absolute',
    top: -4,
    right: -8,
    width: 20,
    height: 20,
    tintColor: colorTable.colors.inputError,
  },
  name: { textAlign: 'center', color: colors.neutral[500] },
});
