import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { calculateFoodsSummaryAndMacroSplit, formatSelectedFoodsById } from '@/common/nutrition/foods';
import type { SelectedFood } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  addMultipleMealTrackedFoods,
  removeMealTrackedFood,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { MealFoodPicker } from '@/feature/nutrition/mealTracker/components/food/MealFoodPicker';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import { AddFoodButton } from '@/feature/nutrition/mealTracker/screens/logMeal/components/AddFoodButton';
import { MealSelectedFood } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealSelectedFood';
import { NewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/components/NewMeal';
import { useNewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/useNewMeal';
import { getMealTrackedFoodIds, getMealTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useTrackedFoods } from '@/feature/nutrition/mealTracker/useTrackedFoods';
import { GUIDE_CREATE_MEAL_DELETE } from '@/ui/guide/types/names';

/** The form for a meal with foods. */
export function MealFullDetails({ route: { params } }: ScreenProps<'MealFullDetails'>) {
  const dispatch = useDispatch();
  const ids = useAppSelector(getMealTrackedFoodIds);
  const picked = useAppSelector(getMealTrackedFoods);
  const editor = useNewMeal(params.mealData);
  const { meal, entries, change } = editor;
  useTrackedFoods(meal.foods, (kept) => change({ foods: kept }), params.mealData);
  const foods = formatSelectedFoodsById(picked, ids);
  const { caloriesSummary, proteinSummary, carbsSummary, fatSummary, ...percents } =
    calculateFoodsSummaryAndMacroSplit(foods);

  const openPicker = () => {
    dispatch(setInitialSelectedFoods(foods, entries));
    change({ isPickerOpen: true });
  };
  const closePicker = () => change({ isPickerOpen: false });
  const changeFoods = (chosen: Record<number, SelectedFood>, chosenIds: number[]) => {
    dispatch(addMultipleMealTrackedFoods(chosen, chosenIds));
    closePicker();
  };
  return (
    <MealFoodPicker
      foods={foods}
      form={entries}
      onClose={closePicker}
      onSubmit={changeFoods}
      visible={meal.isPickerOpen}
    >
      <NewMeal {...editor} foods={foods}>
        <MealSelectedFood
          deleteFoodGuide={GUIDE_CREATE_MEAL_DELETE}
          foods={ids}
          onFoodDelete={(id) => dispatch(removeMealTrackedFood(id))}
        />
        <AddFoodButton isFirst={!ids.length} onPress={openPicker} />
        {ids.length > 0 && (
          <View style={styles.sums}>
            <NutrientsProgressBar
              calories={caloriesSummary}
              carbs={carbsSummary}
              fat={fatSummary}
              protein={proteinSummary}
              showDivider={false}
              {...percents}
            />
          </View>
        )}
      </NewMeal>
    </MealFoodPicker>
  );
}

const styles = StyleSheet.create({ sums: { marginHorizontal: 16, marginVertical: 12 } });
