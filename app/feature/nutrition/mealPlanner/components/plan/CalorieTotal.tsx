import { Image, StyleSheet, View } from 'react-native';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { isWithinNutritionDeviation } from '@/common/nutrition/goalProgress';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { getMealPlanCaloriesTarget, getMealPlanDaysCalories } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { findNutritionGoal } from '@/feature/progress/goals/selectors';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The allowed deviation from the calorie goal in percent, if the nutrition goal has none. */
const USUAL_DEVIATION = 20;
const { difference, total } = strings.mealPlannerStrings.calorieTotal;

/** The calories of a planned day, compared with the plan's goal. */
export const CalorieTotal = ({ day }: { day: number }) => {
  const userID = useAppSelector(User.id);
  const calories = formatNumber(useAppSelector(getMealPlanDaysCalories(userID, day)), 2);
  const target = useAppSelector(getMealPlanCaloriesTarget(userID));
  const deviation = useAppSelector((state) => findNutritionGoal(state, userID)?.nutritionDeviation ?? USUAL_DEVIATION);
  if (!calories || !target) return null;
  if (isWithinNutritionDeviation(calories, target, deviation)) {
    return (
      <View style={styles.box} testID={getTestID(TEST_ID.MEAL_PLANNER.CALORIES_PER_DAY)}>
        <AnimatedLabel style={styles.text}>{total(calories)}</AnimatedLabel>
      </View>
    );
  }
  return (
    <View style={[styles.box, styles.warning]} testID={getTestID(TEST_ID.MEAL_PLANNER.CALORIES_DIFFERENCE)}>
      <Image source={mealPlannerImages.warningOutline} style={styles.icon} />
      <AnimatedLabel style={styles.text}>
        {difference(calories, formatNumber(Math.abs(target - calories), 2), calories > target)}
      </AnimatedLabel>
    </View>
  );
};

const { dark, lightGray, orange3 } = colorTable.colors;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginHorizontal: 16,
    marginTop: 16,
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: lightGray,
  },
  warning: { borderColor: orange3 },
  icon: { width: 16, height: 16, tintColor: orange3 },
  text: { flexShrink: 1, fontSize: 15, textAlign: 'center', color: dark },
});
