/*
 * Lists broken records as one block per exercise, each with a heading, a row per improved value
 * and a divider. `BestStat` drops stats whose improvement is 0 or missing, so `StatRow` can show
 * its triangle and change without checking them.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { BrokenRecordItem, PersonalBestItem } from '@/common/workouts/personalBests';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { ValueWithUnit } from '@/ui/text/ValueWithUnit';

/**
 * A `value` of 0 is still shown, because only `undefined` hides it. The improvement may have a
 * unit of its own and otherwise takes the unit of the value. `decrease` only turns the triangle;
 * the number is passed on as it is.
 */
const StatRow = ({ attribute, value, unit, improvement, unitImprovement, decrease }: PersonalBestItem) => (
  <View style={styles.row}>
    <AnimatedLabel numberOfLines={2} style={styles.attribute}>
      {attribute}
    </AnimatedLabel>
    {value !== undefined && <ValueWithUnit unit={unit} value={value} withNumericLabel />}
    <View style={styles.improvement}>
      <View style={[styles.triangle, decrease && styles.down]} />
      <ValueWithUnit
        isImprovement
        unit={unitImprovement ?? unit}
        value={improvement}
        valueStyles={styles.change}
        withNumericLabel
      />
    </View>
  </View>
);

/** The new personal bests in one exercise. */
export const BestStat = ({ name, stats = [] }: BrokenRecordItem) => (
  <View>
    <AnimatedLabel role="heading" style={styles.name}>
      {name}
    </AnimatedLabel>
    {stats
      .filter(({ improvement }) => improvement)
      .map((stat) => (
        <StatRow key={stat.attribute} {...stat} />
      ))}
    <ListDivider />
  </View>
);

type Props = { brokenRecords: BrokenRecordItem[] };

/**
 * The key joins both IDs, so one exercise under two daily exercises gives two different keys, such
 * as `1_7` and `2_7`.
 */
export const BestStats = ({ brokenRecords }: Props) => (
  <View>
    <ListDivider />
    {brokenRecords.map((record) => (
      <BestStat key={`${record.dailyExerciseID}_${record.exerciseID}`} {...record} />
    ))}
  </View>
);

const { dark, gray } = colorTable.colors;
const { light, number } = colorTable.summary;

/**
 * `triangle` has no size of its own: its borders form a shape 10 wide and 8 high that points up,
 * and `down` turns it over.
 */
const styles = StyleSheet.create({
  name: { marginTop: 16, marginBottom: 4, fontSize: 19, fontWeight: 'bold', color: dark },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  attribute: { flex: 1, fontSize: 15, color: gray },
  improvement: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 2,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: number.habit,
  },
  change: { fontSize: 20 },
  triangle: {
    borderLeftWidth: 5,
    borderRightWidth: 5,
    borderBottomWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: light,
  },
  down: { transform: [{ rotate: '180deg' }] },
});
