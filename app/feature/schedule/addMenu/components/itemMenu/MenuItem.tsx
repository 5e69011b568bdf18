/*
 * Draws one entry of a short menu and animates it from its start offset to its final place. The
 * offset arrives ready-made in the item, and AnimatedBox supplies the progress value from which
 * flyFrom derives the style.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { type AddMenuItem, itemHeight } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedBox, type AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';
import { getTestID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Takes the offset first and returns the builder that AnimatedBox calls with the progress. The
 * opacity lags behind the movement: for an offset of 136, progress 0.5 leaves the item 68 points
 * below its place at an opacity of 0.25.
 */
const flyFrom =
  (yPosition: number): AnimatedStyleBuilder =>
  (value) => ({
    opacity: value.interpolate({ inputRange: [0, 0.4, 1], outputRange: [0, 0.1, 1] }),
    transform: [{ translateY: value.interpolate({ inputRange: [0, 1], outputRange: [yPosition, 0] }) }],
  });

/**
 * A different height changes only the row. The offsets are counted in steps of itemHeight, so they
 * no longer match the spacing of the rows then.
 */
type Props = { item: AddMenuItem; visible: boolean; height?: number };

/** A label and a round icon that slide up from the add button. The item that closes the menu has no label. */
export const MenuItem = ({ item, visible, height = itemHeight }: Props) => {
  const { name, icon, circleColor, iconStyle, iconWrapperStyle, onPress, testID, yPosition } = item;
  // An item without a name is read out as the close button. The `!!name` test turns an empty name
  // into false, as React Native doesn't accept a bare string outside a text component.
  return (
    <AnimatedBox styleBuilder={flyFrom(yPosition)} visible={visible}>
      <Touchable
        accessibilityLabel={name || strings.dialogs.close}
        onPress={onPress}
        style={[styles.row, { height }]}
        testID={getTestID(testID)}
      >
        {!!name && <AnimatedLabel style={styles.label}>{name}</AnimatedLabel>}
        <View style={[styles.circle, { backgroundColor: circleColor }, iconWrapperStyle]}>
          {icon && <Image source={icon} style={[styles.icon, iconStyle]} />}
        </View>
      </Touchable>
    </AnimatedBox>
  );
};

const { black1, white } = colorTable.colors;

/**
 * The label may shrink, so a long name gives way to the circle instead of pushing it out of the
 * row. The circle's radius has to stay half its size.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingLeft: 24,
    paddingRight: 20,
  },
  label: {
    flexShrink: 1,
    marginRight: 8,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 8,
    // Opaque, because the texts of the dimmed screen would otherwise be visible behind the label.
    backgroundColor: black1,
    color: white,
    fontSize: 17,
    fontWeight: '600',
    textAlign: 'right',
  },
  circle: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48, borderRadius: 24 },
  icon: { width: 26, height: 26, tintColor: white },
});
