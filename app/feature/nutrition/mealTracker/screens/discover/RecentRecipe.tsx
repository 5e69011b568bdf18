import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { calculateFoodsSummaryAndMacroSplit } from '@/common/nutrition/foods';
import { getMealToCopyObject } from '@/common/nutrition/mealRequests';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import { colorTable } from '@/common/theme/colorTable';
import { resetFlowForDestination } from '@/core/performanceMetrics/performanceMetrics';
import { PERFORMANCE_METRIC_DESTINATIONS, PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchRecentsByNutritionId } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { copyMultipleMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { handleMealLog, showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { MealItemDescription } from '@/feature/nutrition/mealTracker/components/meal/MealItemDescription';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MealsListFoodsList } from '@/feature/nutrition/mealTracker/components/meal/MealsListFoodsList';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import { hasTooManyCalories } from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import {
  getPastMealsFetchStatus,
  getRecentMealRecipeByGuid,
  getRecentMealRecipePhotoId,
  getRecentMealRecipeStatus,
} from '@/feature/nutrition/mealTracker/selectors/meals';
import { useSelectedMeals } from '@/feature/nutrition/mealTracker/useSelectedMeals';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

/** A meal of a past day, which the user can log again with a chosen number of portions. */
export function RecentRecipe({ route: { params } }: ScreenProps<'RecentRecipe'>) {
  const { id, mealGuid, fromDate, viewedDate } = params;
  const dispatch = useDispatch();
  // The days for which to log the meal. They can change while the screen is open: after a partial failure only the failed days
  // are left, and after midnight they are reset to today.
  const dates = useAppSelector(getMealTrackingDates);
  const mealType = useAppSelector(getMealTrackingMealType);
  const meal = useAppSelector(getRecentMealRecipeByGuid(mealGuid));
  const photoId = useAppSelector(getRecentMealRecipePhotoId);
  const isLoading = useAppSelector(getRecentMealRecipeStatus) === Status.Loading;
  const isLogging = useAppSelector(getPastMealsFetchStatus) === Status.Loading;
  const portions =
    useSelectedMeals()
      .getSelectedMeals('tabRecent')
      .find((one) => one.id === mealGuid)?.multiplier ?? 1;

  // Starts the load before the first paint. Otherwise the screen would say for a moment that the meal doesn't exist.
  useLayoutEffect(() => {
    dispatch(inPlace(fetchRecentsByNutritionId(id)));
  }, [dispatch, id]);

  const foods = (meal?.foods ?? []).map((food) => ({
    ...food,
    amount: food.amount * portions,
    calories: food.calories * portions,
    proteins: food.proteins * portions,
    carbs: food.carbs * portions,
    fat: food.fat * portions,
  }));
  const { caloriesSummary, proteinSummary, carbsSummary, fatSummary, ...percents } =
    calculateFoodsSummaryAndMacroSplit(foods);

  const log = () => {
    const picked = { ...meal, id, fromDate, mealPhotoId: photoId };
    if (hasTooManyCalories([{ id: mealGuid, multiplier: portions }], () => picked)) return showCalsOverTheLimitAlert();
    handleMealLog({
      datesNum: dates.length,
      mealsNum: 1,
      onLog: () => {
        resetFlowForDestination({
          destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen,
          source: PERFORMANCE_METRIC_SOURCES.recentRecipeLogpress,
        });
        dispatch(copyMultipleMeals([getMealToCopyObject(mealGuid, fromDate, portions, mealType)], dates, viewedDate));
      },
    });
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: meal ? (mealNames[meal.name]?.label ?? meal.name) : '',
          headerLeft: <CloseButton />,
          headerRight: <PrimaryText disabled={!meal || isLogging} onPress={log} text={strings.navbar.log} />,
        })}
      />
      <View style={styles.rest}>
        {meal ? (
          <ScrollView contentContainerStyle={styles.content}>
            {meal.hasImage && !!photoId && (
              <MealPhotoImage
                mealGuid={mealGuid}
                modifiedAt={meal.modifiedAt}
                photoId={photoId}
                resetStyles
                style={styles.photo}
              />
            )}
            <View style={styles.block}>
              {!!meal.description && <MealItemDescription description={meal.description} />}
              {foods.length > 0 && (
                <View style={styles.sums}>
                  <NutrientsProgressBar
                    calories={caloriesSummary}
                    carbs={carbsSummary}
                    fat={fatSummary}
                    protein={proteinSummary}
                    {...percents}
                  />
                </View>
              )}
              <MealsListFoodsList disabled foods={foods} />
            </View>
          </ScrollView>
        ) : (
          !isLoading && (
            <NullScreen onRetry={() => dispatch(fetchRecentsByNutritionId(id))} type={NullScreen.Type.Connection} />
          )
        )}
        <FullScreenLoader inProgress={isLoading || isLogging} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rest: { flex: 1 },
  content: { ...column, paddingBottom: 32 },
  photo: { width: '100%', height: 250 },
  block: { paddingLeft: 16 },
  sums: { paddingTop: 16, paddingRight: 16 },
});
