import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { goalTileImages } from '@/feature/progress/goals/components/tile/images';
import { Touchable } from '@/ui/buttons/Touchable';

type Props = {
  /** The title of the tile, for screen readers. */
  of: string;
  onPress: () => void;
};

/** The button that opens a tile's menu. */
export const OptionsButton = ({ of, onPress }: Props) => (
  <Touchable
    accessibilityLabel={`${strings.moreMenu.moreOptions}, ${of}`}
    hitSlop={{ top: 12, left: 8, right: 16, bottom: 16 }}
    onPress={onPress}
    style={styles.button}
  >
    <Image source={goalTileImages.options} style={styles.icon} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', width: 28, height: 28 },
  icon: { width: 20, height: 20, tintColor: colorTable.colors.gray },
});
