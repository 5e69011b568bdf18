import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Id> = {
  id: Id;
  text: string;
  onPress: (id: Id) => void;
  selected?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** A tab in a row of a few equally wide tabs. */
export const NewControl = <Id,>({ id, text, onPress, selected = false, disabled = false, testID }: Props<Id>) => {
  const color = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityState={{ selected, disabled }}
      disabled={disabled}
      onPress={() => onPress(id)}
      role="tab"
      style={[styles.control, selected && { borderBottomColor: color }, disabled && styles.faint]}
      testID={testID ?? getTestID(TEST_ID.TABBED_BAR.NEW_CONTROL, text)}
    >
      <AnimatedLabel numberOfLines={1} style={[styles.text, selected ? { color } : styles.faint]}>
        {text}
      </AnimatedLabel>
    </Touchable>
  );
};

const { dark, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  control: {
    flex: 1,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: lightGray,
  },
  text: { fontSize: 15, textAlign: 'center', color: dark },
  faint: { opacity: 0.5 },
});
