import { StyleSheet, View } from 'react-native';
import {
  calculateNutritionGoalProgress,
  type NutrientGoalProgress,
  NutritionGoalDataTypes,
} from '@/common/nutrition/goalProgress';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { calendarDisabledItemColor, dark, gray3, lightGray, orange1, orange2, pink, pink3 } = colorTable.colors;
const { BELOW, OVER, MATCH } = NutritionGoalDataTypes;

const looks = {
  [BELOW]: { fill: calendarDisabledItemColor, track: lightGray, text: dark },
  [OVER]: { fill: pink, track: pink3, text: pink },
  [MATCH]: { fill: orange2, track: lightGray, text: orange1 },
};

type Props = {
  /** The name of the nutrient. */
  title: string;
  unit: string;
  goalData: NutrientGoalProgress | null;
  /** How much of the nutrient the client has eaten on this day. */
  value: number;
};

/** A bar that shows how much of a nutrient is left until the goal. Renders nothing without a goal. */
export const NutritionGoal = ({ title, unit, goalData, value }: Props) => {
  if (!goalData) return null;
  const { type, progress } = goalData;
  const [goal, eaten] = [Math.round(goalData.goal), Math.round(value)];
  const { remainingGoal, overGoal } = calculateNutritionGoalProgress(goal, eaten, unit);
  const look = looks[type];
  return (
    <View style={styles.row}>
      <View
        style={[styles.bar, { backgroundColor: look.track }]}
        testID={getTestID(TEST_ID.NUTRITION_GOAL.PROGRESS_BAR, title)}
      >
        <View style={[styles.bar, { width: `${Math.min(progress, 1) * 100}%`, backgroundColor: look.fill }]} />
      </View>
      <View style={styles.texts}>
        <AnimatedLabel style={styles.goal}>{strings.thingsToDo.ofGoal(title, goal, unit)}</AnimatedLabel>
        <AnimatedLabel style={[styles.state, { color: look.text }]}>
          {type === OVER || eaten > goal ? overGoal : remainingGoal}
        </AnimatedLabel>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { gap: 4 },
  bar: { height: 6, borderRadius: 3, overflow: 'hidden' },
  texts: { flexDirection: 'row', justifyContent: 'space-between' },
  goal: { fontSize: 13, color: gray3 },
  state: { fontSize: 13, fontWeight: '500' },
});
