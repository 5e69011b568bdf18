import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { HEALTH_DATA_UNIT } from '@/common/units/units';
import { DurationWithUnit } from '@/feature/progress/graphs/components/DurationWithUnit';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  date: string;
  value: string | number;
  /** If the unit is hours, `value` is in seconds, because that is how sleep is stored. */
  unit?: string;
  /** The part of the burned calories that was used for moving. It has a column of its own. */
  activeEnergy?: number;
  /** Without this callback the row can't be pressed. */
  onPress?: () => void;
};

const Value = ({ value, unit }: Pick<Props, 'value' | 'unit'>) => (
  <AnimatedLabel style={styles.value}>
    {value}
    {!!unit && <AnimatedLabel style={styles.unit}>{` ${unit}`}</AnimatedLabel>}
  </AnimatedLabel>
);

/** A day's value in the list below a graph. */
export const DateListItem = ({ date, value, unit, activeEnergy, onPress }: Props) => (
  <ListTouchable disabled={!onPress} onPress={onPress} testID={getTestID(TEST_ID.DATE_LIST_ITEM.VIEW, date)}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <ListTitle labelStyle={styles.date}>{date}</ListTitle>
        {unit === HEALTH_DATA_UNIT.sleep ? (
          <DurationWithUnit value={Number(value)} />
        ) : (
          <Value unit={unit} value={value} />
        )}
        {activeEnergy !== undefined && (
          <View style={styles.active}>
            <Value unit={unit} value={activeEnergy} />
          </View>
        )}
      </View>
    </ListItem>
  </ListTouchable>
);

const { dark, graphListText } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  date: { flex: 1, fontSize: 17, color: graphListText },
  value: { fontSize: 27, fontWeight: '500', color: dark },
  unit: { fontSize: 13, fontWeight: 'normal', color: graphListText },
  active: { width: 100, alignItems: 'flex-end' },
});
