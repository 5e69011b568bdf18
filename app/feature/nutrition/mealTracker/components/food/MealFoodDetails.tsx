/*
 * Loads a food's details on demand and shows its name, serving, energy and micronutrients. The
 * store holds both inputs: the details entry, requested here if it's missing, and the serving
 * selected for this screen. Together they give the nutrition values, so a change made in the
 * serving controls comes back through the store and updates the whole list. A failed load is
 * replaced by a screen with a retry button.
 */
import { useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { calculateMacroSplit } from '@/common/nutrition/foods';
import { servingsToSampleServings } from '@/common/nutrition/servings';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFoodDetails } from '@/feature/nutrition/mealTracker/actions/food';
import { describeFood } from '@/feature/nutrition/mealTracker/components/food/foodNutrition';
import { MealFoodDetailsNutrientRow } from '@/feature/nutrition/mealTracker/components/food/MealFoodDetailsNutrientRow';
import { MealFoodDetailsServing } from '@/feature/nutrition/mealTracker/components/food/MealFoodDetailsServing';
import { openUsdaFoodsTooltipSheet } from '@/feature/nutrition/mealTracker/components/food/usdaFoodsTooltip';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import {
  FoodVerifiedBadge,
  VerifiedBadgeSize,
} from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import { getFoodDetailsEntry } from '@/feature/nutrition/mealTracker/selectors/food';
import { getSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Card } from '@/ui/form/Card';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_USDA_FOOD } from '@/ui/guide/types/names';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { SectionList } from '@/ui/screen/SectionList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Foods with isUsda set get a badge, and a press on the name opens an explanation. Other names are
 * plain headers.
 */
const FoodName = ({ name = '', isUsda = false }: { name?: string; isUsda?: boolean }) => {
  // The hook runs before the early return below because isUsda can change from false to true when
  // the food arrives, and hooks must run in the same order in every render.
  const badge = useRef<View>(null);
  const label = (
    <AnimatedLabel accessibilityRole={isUsda ? undefined : 'header'} style={styles.nameText}>
      {name.toUpperCase()}
    </AnimatedLabel>
  );
  if (!isUsda) return <View style={styles.name}>{label}</View>;
  // Runs on the badge's layout, since its position on the page isn't known earlier. The guide then
  // points at the measured rectangle.
  const explain = () =>
    badge.current?.measure((_x, _y, width, height, pageX, pageY) => {
      // A height of 0 means there is nothing to point at, so the guide is skipped. The target is
      // moved down by 5: a badge at y 100 gives 105.
      if (height)
        showGuide({ name: GUIDE_USDA_FOOD, config: { triggerLayout: { x: pageX, y: pageY + 5, width, height } } });
    });
  return (
    <Touchable
      onPress={() => openUsdaFoodsTooltipSheet()}
      style={styles.name}
      testID={getTestID(TEST_ID.MEAL_TRACKER.USDA_TOOLTIP)}
    >
      {label}
      <View onLayout={explain} ref={badge}>
        <FoodVerifiedBadge size={VerifiedBadgeSize.Large} />
      </View>
    </Touchable>
  );
};

type Props = { foodId?: number; screenType?: FoodScreenType };

/** All details of a food, for the selected serving. */
export const MealFoodDetails = ({ foodId, screenType = FoodScreenType.foodPicker }: Props) => {
  const dispatch = useDispatch();
  // Without a food id there is no entry, which also means no request and no loader.
  const entry = useAppSelector((state) => (foodId === undefined ? undefined : getFoodDetailsEntry(state, foodId)));
  const chosen = useAppSelector((state) =>
    foodId === undefined ? undefined : getSelectedServing(foodId, screenType)(state),
  );
  // True only while the store has no entry at all. An entry that failed to load still counts as
  // known, so the effect doesn't request it again in a loop; the retry button does that.
  const isUnknown = foodId !== undefined && !entry;
  useEffect(() => {
    if (isUnknown) dispatch(getFoodDetails(foodId));
  }, [dispatch, foodId, isUnknown]);

  const food = entry?.data;
  // The empty fallback list is created inside the memo, so the result keeps its identity until the
  // food changes.
  const servings = useMemo(() => servingsToSampleServings(food?.serving ?? []), [food]);
  // Depends on the chosen serving as well as the food, so a new amount or unit recalculates the
  // values and the nutrients.
  const { info, nutrients } = useMemo(() => describeFood(food, chosen), [food, chosen]);
  // Stays undefined while there is no info. Spreading undefined into the progress bar below adds
  // no props.
  const macroSplit = useMemo(() => info && calculateMacroSplit(info.proteins, info.carbs, info.fat), [info]);

  // An entry that has finished loading without data counts as failed. This return must stay below
  // the hooks above, so that they run in every render.
  if (foodId !== undefined && entry && !entry.isLoading && !food) {
    return (
      <Card>
        <NullScreen onRetry={() => dispatch(getFoodDetails(foodId))} type={NullScreen.Type.SomethingWentWrong} />
      </Card>
    );
  }
  // The list is also drawn while loading, with an empty name and no serving controls, and the
  // loader is placed after it. Without nutrients there is no section, so no title stands over an
  // empty list.
  return (
    <Card>
      <SectionList
        contentContainerStyle={styles.food}
        ItemSeparatorComponent={Divider}
        keyExtractor={({ id }) => String(id)}
        ListHeaderComponent={
          <>
            <FoodName isUsda={food?.isUsda} name={food?.name} />
            {info && foodId !== undefined && (
              <MealFoodDetailsServing
                foodId={foodId}
                initialServing={info}
                screenType={screenType}
                servings={servings}
              />
            )}
            <View style={styles.energy}>
              <NutrientsProgressBar
                calories={info?.calories}
                carbs={info?.carbs}
                fat={info?.fat}
                protein={info?.proteins}
                showDivider={false}
                {...macroSplit}
              />
            </View>
          </>
        }
        renderItem={({ item: { name, value } }) => <MealFoodDetailsNutrientRow name={name} value={value} />}
        renderSectionHeader={({ section: { title } }) => <ListSection title={title} />}
        sections={
          nutrients.length
            ? [{ title: strings.mealTrackerStrings.mealFoodDetails.microNutrients.toUpperCase(), data: nutrients }]
            : []
        }
        stickySectionHeadersEnabled={false}
      />
      <FullScreenLoader inProgress={isUnknown || entry?.isLoading} />
    </Card>
  );
};

/**
 * Defined at module level to keep one component identity. An inline function would be a new type
 * in each render and remount the separators.
 */
const Divider = () => <ListDivider offset={16} />;

const styles = StyleSheet.create({
  food: column,
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
  nameText: { flexShrink: 1, fontSize: 17, fontWeight: 'bold', color: colorTable.colors.dark },
  energy: { marginHorizontal: 16, marginVertical: 12 },
});
