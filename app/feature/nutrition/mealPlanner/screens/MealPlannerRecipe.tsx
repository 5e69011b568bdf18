import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { RecipeOriginTypes } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openMealSwap } from '@/feature/nutrition/mealPlanner/actions/swap';
import { Recipe } from '@/feature/nutrition/mealPlanner/components/recipe/Recipe';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { getMealById, getMealPlanId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { recipe, swapMeal } = strings.mealPlannerStrings;

/** The recipe of a planned meal, with a button to replace the meal. */
export const MealPlannerRecipe = ({ route }: ScreenProps<'MealPlannerRecipe'>) => {
  const { id, day, slot } = route.params ?? {};
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const meal = useAppSelector((state) => (id ? getMealById(userID, id, day, slot)(state) : undefined));
  const mealPlanId = useAppSelector(getMealPlanId(userID));

  const swap = () => {
    if (!meal || !mealPlanId || day === undefined) return;
    const { caloriesSummary: calories, mealType, multiplier, templateType } = meal;
    dispatch(openMealSwap({ calories, dayId: day, mealPlanId, mealType, multiplier, templateType }));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MEAL_PLAN_START_SWAP, { from: 'previewDialog' }));
  };
  return (
    <View style={styles.screen}>
      <Header
        headerLeft={<CloseButton />}
        headerRight={
          <NavbarItem
            accessibilityLabel={swapMeal.title}
            disableInteraction={!meal || !mealPlanId}
            icon={mealPlannerImages.refresh}
            onPress={swap}
            style={styles.icon}
          />
        }
        headerTitle={recipe.title}
      />
      {id ? (
        <Recipe
          changeServing
          forcedBottomPadding
          id={id}
          multiplier={meal?.multiplier}
          origin={RecipeOriginTypes.mealPlan}
        />
      ) : (
        <NullScreen type={NullScreen.Type.blank} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  icon: { width: 24, height: 24, margin: 6 },
});
