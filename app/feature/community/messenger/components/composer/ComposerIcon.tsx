import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  source: ImageSourcePropType;
  /** The icon's name for screen readers. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

/** A button below the text field for messages. */
export const ComposerIcon = ({ source, label, testID, ...rest }: Props) => (
  <Touchable accessibilityLabel={label} activeOpacity={0.5} style={styles.button} testID={getTestID(testID)} {...rest}>
    <Image source={source} style={[styles.icon, rest.disabled && styles.disabled]} />
  </Touchable>
);

const styles = StyleSheet.create({
  // If all buttons are visible, they shrink a little on the narrowest phones.
  button: { flexBasis: 44, flexShrink: 1 },
  icon: { width: 28, height: 28, tintColor: colorTable.colors.grayAluminium },
  disabled: { opacity: 0.4 },
});
