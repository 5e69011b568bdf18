import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTheme } from '@/common/theme/theme';
import { roundNutritionNum } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getFoodSelectedServings,
  getSelectedFoodAllIds,
  getSelectedFoods,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getAppBarButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const DURATION = 150;
const { HEADER_TITLE } = TEST_ID.MEAL_FOOD_PICKER;
const { pickerHeader } = strings.mealTrackerStrings.mealFood;

/** The number and the calories of the selected foods. */
const usePickedTotal = () => {
  const ids = useAppSelector(getSelectedFoodAllIds);
  const foods = useAppSelector(getSelectedFoods);
  const servings = useAppSelector(getFoodSelectedServings);
  return useMemo(
    () => ({
      amount: ids.length,
      calories: ids.reduce((sum, id) => sum + roundNutritionNum((servings[id] ?? foods[id].sampleServing).calories), 0),
    }),
    [ids, foods, servings],
  );
};

/**
 * Shows the number and the calories of the selected foods. After each press, the text grows and shrinks for a moment, and
 * changes when it is largest.
 */
export const MealFoodPickerHeaderTitle = () => {
  const { calories, amount } = usePickedTotal();
  const [shown, setShown] = useState({ calories, amount });
  const scale = useSharedValue(1);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: scale.value }] }));
  const isOld = shown.calories !== calories || shown.amount !== amount;
  useEffect(() => {
    if (!isOld) return;
    const show = () => setShown({ calories, amount });
    scale.value = withTiming(1.1, { duration: DURATION, easing: Easing.out(Easing.ease) }, (isFinished) => {
      scheduleOnRN(show);
      if (isFinished) scale.value = withTiming(1, { duration: DURATION, easing: Easing.in(Easing.ease) });
    });
  }, [isOld, calories, amount, scale]);

  const color = getAppBarButtonTextColor(useTheme());
  return (
    <Animated.View style={[styles.title, pulse]}>
      <AnimatedLabel numberOfLines={1} style={[styles.calories, { color }]} testID={getTestID(HEADER_TITLE.CALORIES)}>
        {`${shown.calories} ${pickerHeader.calories}`}
      </AnimatedLabel>
      <AnimatedLabel numberOfLines={1} style={[styles.amount, { color }]} testID={getTestID(HEADER_TITLE.AMOUNT)}>
        {`${shown.amount} ${pickerHeader.amount(shown.amount)}`}
      </AnimatedLabel>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  title: { alignItems: 'center' },
  calories: { fontSize: 17, fontWeight: 'bold' },
  amount: { fontSize: 13 },
});
