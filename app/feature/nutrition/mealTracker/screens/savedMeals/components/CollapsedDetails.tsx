import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import {
  deleteSavedMealFood,
  fetchSavedMealEntry,
  openSavedMealDescription,
  openSavedMealFoodDetails,
  savedMealCollapser,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { AddFoodButton } from '@/feature/nutrition/mealTracker/components/meal/AddFoodButton';
import { MealItemCollapserBar } from '@/feature/nutrition/mealTracker/components/meal/MealItemCollapserBar';
import { MealItemDescription } from '@/feature/nutrition/mealTracker/components/meal/MealItemDescription';
import { MealItemDetails } from '@/feature/nutrition/mealTracker/components/meal/MealItemDetails';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import { SavedMealText } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/SavedMealText';
import {
  getSavedMealTemplateType,
  savedMealCollapser as isOpenSelector,
  savedMeal,
  savedMealInProgress,
} from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_SAVED_MEAL, GUIDE_SAVED_MEAL_DELETE } from '@/ui/guide/types/names';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = { mealTemplateId: number; onAddFood: (mealTemplateId: number) => void };

/** The foods of a favourite. They are loaded when the user opens them for the first time. */
export const CollapsedDetails = ({ mealTemplateId, onAddFood }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const entry = useAppSelector((state) => savedMeal(state, mealTemplateId));
  const isLoading = useAppSelector((state) => savedMealInProgress(state, mealTemplateId));
  const isOpen = useAppSelector((state) => isOpenSelector(state, mealTemplateId));
  const templateType = useAppSelector(getSavedMealTemplateType(mealTemplateId));
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  const isEditable = templateType === 'user';
  const canChangeFoods = isEditable && isOpen && Boolean(entry?.foods.length);
  useEffect(() => {
    if (!canChangeFoods) return;
    showGuide({ name: GUIDE_SAVED_MEAL_DELETE });
    showGuide({ name: GUIDE_SAVED_MEAL });
  }, [canChangeFoods]);
  if (!templateType) return null;

  const divider = <ListDivider />;
  const toggle = () =>
    dispatch(entry ? savedMealCollapser(mealTemplateId, !isOpen) : inPlace(fetchSavedMealEntry(mealTemplateId, true)));
  return (
    <MealItemCollapserBar loading={isLoading} onCollapserPress={toggle} opened={isOpen && !!entry}>
      {!(isPhotoTracking && !entry?.foods.length) && (
        <View style={styles.nutrients}>
          <NutrientsProgressBar
            calories={entry?.caloriesSummary}
            carbs={entry?.carbsSummary}
            carbsPercent={entry?.carbsPercent}
            fat={entry?.fatSummary}
            fatPercent={entry?.fatPercent}
            protein={entry?.proteinSummary}
            proteinPercent={entry?.proteinPercent}
          />
        </View>
      )}
      <MealItemDetails
        disabled={!isEditable}
        foods={entry?.foods}
        manualFoods={entry?.manualFoods}
        onDelete={(foodId, index) => dispatch(deleteSavedMealFood(mealTemplateId, foodId, index))}
        onFoodPress={(foodId, index) =>
          foodId !== undefined && dispatch(openSavedMealFoodDetails(mealTemplateId, foodId, index))
        }
      />
      <View style={styles.rest}>
        {isEditable ? (
          <>
            {!isPhotoTracking && (
              <>
                <AddFoodButton handleAddFood={() => onAddFood(mealTemplateId)} />
                {divider}
              </>
            )}
            <MealItemDescription
              description={entry?.description}
              onEditDescriptionPress={() => dispatch(openSavedMealDescription(mealTemplateId))}
            />
          </>
        ) : (
          <SavedMealText templateType={templateType} />
        )}
        {!allowTotalRedesign && divider}
      </View>
    </MealItemCollapserBar>
  );
};

const styles = StyleSheet.create({
  nutrients: { paddingHorizontal: 16, paddingTop: 8 },
  rest: { paddingLeft: 16 },
});
