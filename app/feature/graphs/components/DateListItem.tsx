import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  date: string;
  value: string | number;
  unit?: string;
  /** Without it the row leads nowhere. */
  onPress?: () => void;
};

/** A day's value in the list below a graph. */
export const DateListItem = ({ date, value, unit, onPress }: Props) => (
  <ListTouchable disabled={!onPress} onPress={onPress} testID={getTestID(TEST_ID.DATE_LIST_ITEM.VIEW, date)}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <ListTitle labelStyle={styles.date}>{date}</ListTitle>
        <AnimatedLabel style={styles.value}>
          {value}
          {!!unit && <AnimatedLabel style={styles.unit}>{` ${unit}`}</AnimatedLabel>}
        </AnimatedLabel>
      </View>
    </ListItem>
  </ListTouchable>
);

const { dark, graphListText } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  date: { color: graphListText },
  value: { fontSize: 24, fontWeight: '600', color: dark },
  unit: { fontSize: 13, fontWeight: 'normal', color: graphListText },
});
