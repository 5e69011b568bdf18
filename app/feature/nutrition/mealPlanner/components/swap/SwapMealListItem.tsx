import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openSwapRecipe } from '@/feature/nutrition/mealPlanner/actions/swap';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { SavedMealImage } from '@/feature/nutrition/mealPlanner/components/recipe/SavedMealImage';
import { formatRecipeTime } from '@/feature/nutrition/mealPlanner/recipeTexts';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import { MealItemImageWrapper } from '@/feature/nutrition/mealTracker/components/meal/MealItemImageWrapper';
import { MealItemSubtitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemSubtitle';
import { MealItemTitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemTitle';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

export const SWAP_MEAL_LIST_ITEM_HEIGHT = 76;

/** Describes a meal in one line, such as "Breakfast, Snacks • 350 Cal • 15 min". */
const describe = ({ mealTypes = [], caloriesSummary, prepareTime, cookTime }: PlannedMeal) => {
  const minutes = (prepareTime ?? 0) + (cookTime ?? 0);
  return [
    mealTypes.map(capitalizeFirstLetterOfString).join(', '),
    caloriesSummary && `${formatNumber(caloriesSummary)} ${strings.mealTrackerStrings.caloriesShortenText}`,
    minutes ? formatRecipeTime(minutes) : strings.mealPlannerStrings.swapMeal.noMealPrep,
  ]
    .filter(Boolean)
    .join(' • ');
};

export const SwapMealListItem = ({ meal }: { meal: PlannedMeal }) => {
  const dispatch = useDispatch();
  const { mealTemplateId, mealName, media } = meal;
  const open = () => {
    dispatch(openSwapRecipe(mealTemplateId));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MEAL_PLAN_OPEN_SWAP_MEAL));
    Keyboard.dismiss();
  };
  return (
    <Touchable onPress={open} style={styles.row} testID={getTestID(TEST_ID.MEAL_PLANNER.ITEM, mealName)}>
      <MealItemImageWrapper>
        {media?.id ? (
          <SavedMealImage id={media.id} modified={media.modified} style={styles.photo} />
        ) : (
          <MealImagePlaceholder filled thumbnail />
        )}
      </MealItemImageWrapper>
      <View style={styles.texts}>
        <MealItemTitle oneLiner>{mealName}</MealItemTitle>
        <MealItemSubtitle numberOfLines={1}>{describe(meal)}</MealItemSubtitle>
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: SWAP_MEAL_LIST_ITEM_HEIGHT,
    paddingHorizontal: 16,
    backgroundColor: colorTable.colors.white,
  },
  photo: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 4 },
});
