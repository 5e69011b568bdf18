import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { exerciseImages } from '@/feature/training/exerciseLibrary/images';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { label: string; onRemove: () => void };

/** A selected value, with a button to remove it. */
export const Chip = ({ label, onRemove }: Props) => (
  <View style={styles.chip}>
    <AnimatedLabel numberOfLines={1} style={styles.label}>
      {label}
    </AnimatedLabel>
    <Touchable
      accessibilityLabel={strings.manageExercise.library.remove(label)}
      hitSlop={{ top: 6, bottom: 6, right: 6 }}
      onPress={onRemove}
      style={styles.button}
    >
      <Image source={exerciseImages.removeFilter} style={styles.mark} />
    </Touchable>
  </View>
);

const { dark, gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: 32,
    paddingLeft: 12,
    borderRadius: 16,
    backgroundColor: lightGray4,
  },
  label: { flexShrink: 1, color: dark, fontSize: 14 },
  button: { height: 32, justifyContent: 'center', paddingLeft: 6, paddingRight: 8 },
  mark: { width: 16, height: 16, tintColor: gray3 },
});
