/*
 * Shows the meal types as tags and keeps the choice in the store: the value is read from there,
 * and a press dispatches the new type.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import { useAppSelector } from '@/core/store/select';
import { setMealTrackingMealType } from '@/feature/mealTracker/actions/mealFoodTracking';
import { TagSelect } from '@/feature/mealTracker/screens/discover/components/TagSelect';
import { getMealTrackingMealType } from '@/feature/mealTracker/selectors/mealFoodTracking';

/** Whether the new meal is breakfast, lunch, dinner or a snack. */
export const MealTypeTagSelect = () => {
  const dispatch = useDispatch();
  // The component has no state of its own, so a type set elsewhere in the store shows here too.
  // `value` calls a hook in place, so this element must not become conditional.
  return (
    <TagSelect
      containerStyle={styles.tags}
      data={mealTimeframesSelectData}
      onChange={(type) => dispatch(setMealTrackingMealType(type))}
      value={useAppSelector(getMealTrackingMealType)}
    />
  );
};

const styles = StyleSheet.create({ tags: { paddingHorizontal: 16, paddingVertical: 12 } });
