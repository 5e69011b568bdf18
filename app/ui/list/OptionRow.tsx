import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTitle } from '@/ui/list/ListTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  value?: string;
  /** Opens a picker for the value. Without it the value can't be changed. */
  onPress?: () => void;
  disabled?: boolean;
  /** The colour of the value. */
  color?: string;
  /** The thickness of the line above the row. */
  lineHeight?: number;
  testID?: string;
};

const { gray2, gray3, lightBlue } = colorTable.colors;

/** A row with the name and the value of an option. A press anywhere on the row changes the value. */
export const OptionRow = ({
  title,
  value = '',
  onPress,
  disabled = !onPress,
  color = lightBlue,
  lineHeight,
  testID,
}: Props) => (
  <>
    <ListDivider lineHeight={lineHeight} />
    <Touchable
      accessibilityLabel={`${title}: ${value}`}
      disabled={disabled}
      onPress={onPress}
      style={styles.row}
      testID={getTestID(testID, value)}
    >
      <ListTitle labelStyle={styles.title}>{title}</ListTitle>
      <AnimatedLabel numberOfLines={1} style={[styles.value, { color: disabled ? gray2 : color }]}>
        {value}
      </AnimatedLabel>
    </Touchable>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 45 },
  title: { color: gray3 },
  value: { flex: 1, paddingLeft: 14, fontSize: 14, fontWeight: '300', textAlign: 'right' },
});
