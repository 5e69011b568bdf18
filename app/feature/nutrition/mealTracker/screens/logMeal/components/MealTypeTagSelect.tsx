import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import { useAppSelector } from '@/core/store/select';
import { setMealTrackingMealType } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { TagSelect } from '@/feature/nutrition/mealTracker/screens/discover/components/TagSelect';
import { getMealTrackingMealType } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/** Selects the type of the new meal: breakfast, lunch, dinner or snack. */
export const MealTypeTagSelect = () => {
  const dispatch = useDispatch();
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
