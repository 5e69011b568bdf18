/*
 * Stacks a progress ring and a cross in one round button, both in the theme's mark colour. The
 * whole disc is pressable, not just the cross. Progress is a fraction here, so `ListRightButton`
 * divides its percentage by 100 before passing it on.
 */
import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProgressRing } from '@/ui/list/selectable/ProgressRing';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import { uploadProgressImages } from '@/ui/video/status/images';

type Props = {
  /** From 0 to 1. */
  progress: number;
  /** Cancels the upload. */
  onPress?: (event: GestureResponderEvent) => void;
  large?: boolean;
};

/**
 * The button and the ring share `size`, so they always match, and `cross` is the side of the
 * picture in the middle.
 */
const small = { size: 24, thickness: 1, cross: 8 };
const big = { size: 48, thickness: 2, cross: 12 };

/** Shows the progress of an upload, with a button to cancel it. */
export const ProgressWithCancel = ({ progress, onPress, large }: Props) => {
  const color = getMarkColor(useTheme());
  const { size, thickness, cross } = large ? big : small;
  return (
    <Touchable
      accessibilityLabel={strings.uploader.cancel}
      onPress={onPress}
      style={[styles.disc, { width: size, height: size }]}
    >
      <ProgressRing color={color} progress={progress} size={size} thickness={thickness} />
      <View style={[StyleSheet.absoluteFill, styles.centre]}>
        <Image source={uploadProgressImages.cancel} style={{ width: cross, height: cross, tintColor: color }} />
      </View>
    </Touchable>
  );
};

/**
 * A radius of 24 is half of the big size, 48. It is more than the small disc of 24 needs, but that
 * one still comes out round.
 */
const styles = StyleSheet.create({
  disc: { borderRadius: 24, backgroundColor: colorTable.colors.white },
  centre: { alignItems: 'center', justifyContent: 'center' },
});
