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
  /** Opens what it is chosen with. Without it the value stands as it is. */
  onPress?: () => void;
  disabled?: boolean;
  /** Of the value. */
  color?: string;
  /** Of the line above. */
  lineHeight?: number;
  testID?: string;
};

const { gray2, gray3, lightBlue } = colorTable.colors;

/** One thing about what is planned: its name, and what it is. It is chosen by a press anywhere on the row. */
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
