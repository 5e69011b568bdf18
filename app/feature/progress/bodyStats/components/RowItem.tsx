/*
 * Renders a list row from a title, a value and a unit. `disableGraphs` is true by default, so a
 * caller must pass false to get the arrow and a row that can be pressed. `disabled` blocks the
 * press too, but leaves the arrow in place.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title?: string;
  /**
   * An empty or missing value appears as a dash without the unit. 0 counts as a value.
   */
  value?: string | number;
  unit?: string;
  handlePress?: () => void;
  /** The row can't be pressed, and shows no arrow. */
  disableGraphs?: boolean;
  /**
   * False only colours the title as an error; the row can still be pressed.
   */
  valid?: boolean;
  /**
   * Greys the title, even if `valid` is false, because its style comes later in the list.
   */
  disabled?: boolean;
};

/** A measured value with its unit. A press opens details, such as the value's graph. */
export const RowItem = ({
  title = '',
  value = '',
  unit = '',
  handlePress,
  disableGraphs = true,
  valid = true,
  disabled = false,
}: Props) => (
  <ListTouchable
    disabled={disableGraphs || disabled}
    onPress={handlePress}
    testID={getTestID(TEST_ID.BODY_STATS.VALUE, title)}
  >
    <ListItem>
      <View style={styles.row}>
        <ListTitle labelStyle={[styles.title, !valid && styles.invalid, disabled && styles.disabled]}>
          {title}
        </ListTitle>
        <AnimatedLabel style={styles.value}>{value === '' ? '–' : value}</AnimatedLabel>
        {value !== '' && <AnimatedLabel style={styles.unit}>{unit}</AnimatedLabel>}
        {!disableGraphs && <ListRightArrow />}
      </View>
    </ListItem>
  </ListTouchable>
);

const { dark, gray2, gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flex: 1 },
  invalid: { color: inputError },
  disabled: { color: gray2 },
  value: { fontSize: 18, color: dark },
  unit: { marginRight: 8, fontSize: 14, color: gray3 },
});
