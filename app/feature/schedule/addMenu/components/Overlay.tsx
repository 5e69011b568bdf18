import { Pressable, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AnimatedBox, type AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';

type Props = { isButtonActivated?: boolean; closeMenu: () => void };

const dim: AnimatedStyleBuilder = (value) => ({
  opacity: value.interpolate({ inputRange: [0, 1], outputRange: [0.1, 0.9] }),
});

/** Dims the screen under the open menu. A press beside the menu closes it. */
export const Overlay = ({ isButtonActivated = false, closeMenu }: Props) => (
  <AnimatedBox duration={350} style={StyleSheet.absoluteFill} styleBuilder={dim} visible={isButtonActivated}>
    <Pressable accessibilityLabel={strings.dialogs.close} onPress={closeMenu} style={styles.shade} tabIndex={-1} />
  </AnimatedBox>
);

const styles = StyleSheet.create({ shade: { flex: 1, backgroundColor: colorTable.colors.black1, opacity: 0.9 } });
