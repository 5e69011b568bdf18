import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  source: ImageSourcePropType;
  /** What it is called where the picture can't be seen. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

/** One of the buttons below the field that messages are written in. */
export const ComposerIcon = ({ source, label, testID, ...rest }: Props) => (
  <Touchable accessibilityLabel={label} activeOpacity={0.5} style={styles.button} testID={getTestID(testID)} {...rest}>
    <Image source={source} style={[styles.icon, rest.disabled && styles.disabled]} />
  </Touchable>
);

const styles = StyleSheet.create({
  // With all buttons there are, those of the narrowest phones stand a little closer.
  button: { flexBasis: 44, flexShrink: 1 },
  icon: { width: 28, height: 28, tintColor: colorTable.colors.grayAluminium },
  disabled: { opacity: 0.4 },
});
