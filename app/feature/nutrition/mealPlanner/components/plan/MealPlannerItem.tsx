import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { selectors, useIsFocused, useNavigationListen } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { formatServingFractionLabel } from '@/common/nutrition/fractions';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openMealPlannerRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { openMealSwap } from '@/feature/nutrition/mealPlanner/actions/swap';
import { AteThisButton, type LogTo } from '@/feature/nutrition/mealPlanner/components/plan/AteThisButton';
import { RefreshButton } from '@/feature/nutrition/mealPlanner/components/plan/RefreshButton';
import { RecipeMedia } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeMedia';
import { getMealTypeString } from '@/feature/nutrition/mealPlanner/planDay';
import { formatRecipeTime } from '@/feature/nutrition/mealPlanner/recipeTexts';
import type { MealPlanMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  item: MealPlanMeal;
  day: number;
  mealPlanId?: number;
  /** Whether the row is currently viewed. Its video plays only then. */
  isLookedAt: boolean;
  onAteThis: (logTo: LogTo) => void;
};

const { caloriesShortenText } = strings.mealTrackerStrings;

const describe = ({ caloriesSummary, multiplier, prepareTime = 0, cookTime = 0 }: MealPlanMeal) => {
  const minutes = prepareTime + cookTime;
  return [
    caloriesSummary && `${formatNumber(caloriesSummary)} ${caloriesShortenText}`,
    formatServingFractionLabel(multiplier),
    minutes && formatRecipeTime(minutes),
  ]
    .filter(Boolean)
    .join(' • ');
};

const mainScreens: (string | undefined)[] = [RouteNames.Main, RouteNames.SessionMain];

/**
 * The photo or video of a meal. A separate component, so that a change of the tab, which pauses or continues the video, doesn't
 * render the whole row again.
 */
const MealMedia = ({ isLookedAt, media }: Pick<Props, 'isLookedAt'> & Pick<MealPlanMeal, 'media'>) => {
  const isFocused = useIsFocused();
  const isInFront = mainScreens.includes(useNavigationListen(selectors.currentScreenName)) && isFocused;
  return <RecipeMedia autoplay forcedBottomRadius forcedTopRadius media={media} paused={!isInFront || !isLookedAt} />;
};

/** A meal of a planned day, with its actions. */
export const MealPlannerItem = ({ item, day, mealPlanId, isLookedAt, onAteThis }: Props) => {
  const dispatch = useDispatch();
  const { mealTemplateId, mealName, mealType, media, caloriesSummary, multiplier, templateType } = item;
  const swap = () => {
    if (mealPlanId === undefined) return;
    dispatch(openMealSwap({ calories: caloriesSummary, dayId: day, mealPlanId, mealType, multiplier, templateType }));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MEAL_PLAN_START_SWAP, { from: 'list' }));
  };
  return (
    <View style={styles.item}>
      <Touchable
        onPress={() => dispatch(openMealPlannerRecipe(mealTemplateId, day, mealType))}
        testID={getTestID(TEST_ID.MEAL_PLANNER.ITEM, mealName)}
      >
        <MealMedia isLookedAt={isLookedAt} media={media} />
        <AnimatedLabel style={styles.type}>{getMealTypeString(mealType).toUpperCase()}</AnimatedLabel>
        <AnimatedLabel numberOfLines={2} style={styles.name}>
          {mealName}
        </AnimatedLabel>
        <AnimatedLabel style={styles.details}>{describe(item)}</AnimatedLabel>
      </Touchable>
      <View style={styles.actions}>
        <AteThisButton onPress={onAteThis} />
        <RefreshButton accessibilityLabel={strings.mealPlannerStrings.swapMeal.swapButtonOf(mealName)} onPress={swap} />
      </View>
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  item: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 12 },
  type: { marginTop: 12, fontSize: 12, fontWeight: '500', color: gray3 },
  name: { marginTop: 2, fontSize: 19, fontWeight: 'bold', color: dark },
  details: { marginTop: 4, fontSize: 15, color: gray3 },
  // Places the actions in a row, so that the app's floating buttons don't cover them.
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 12 },
});
