import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { getMealToTrackObject } from '@/common/nutrition/mealRequests';
import type { SavedMealListItem } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { resetFlowForDestination } from '@/core/performanceMetrics/performanceMetrics';
import {
  PERFORMANCE_METRIC_DESTINATIONS,
  PERFORMANCE_METRIC_SOURCES,
  type PerformanceMetricSource,
} from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { Recipe } from '@/feature/nutrition/mealPlanner/components/recipe/Recipe';
import { openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import {
  addDiscoverToFavoriteMeal,
  deleteDiscoverFromFavoriteMeal,
  fetchDiscoverFavoriteMeal,
} from '@/feature/nutrition/mealTracker/actions/discover';
import { trackMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { handleMealLog, showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { hasTooManyCalories } from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';
import {
  getClientRecipesInProgress,
  getClientRecipesMealsById,
} from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import {
  getDiscoverMealsById,
  getDiscoverMealsInProgress,
  getFavoriteMealState,
} from '@/feature/nutrition/mealTracker/selectors/discover';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import {
  getSavedMealsById,
  getSavedMealsInProgress,
  savedMeal,
} from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import type { TabOrigin } from '@/feature/nutrition/mealTracker/types';
import { useSelectedMeals } from '@/feature/nutrition/mealTracker/useSelectedMeals';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { addToFavorites, removeFromFavorites } = strings.mealTrackerStrings.mealFoodDetails;
const { edit, favoriteMealsTab, favoriteMealsTabActive } = mealTrackerImages;
const sources = PERFORMANCE_METRIC_SOURCES.discoverRecipe;

type Tab = {
  getMeals: (state: RootState) => Readonly<Record<number, SavedMealListItem>>;
  isLogging: (state: RootState) => boolean;
  logSource: PerformanceMetricSource;
};
const tabs: Record<TabOrigin, Tab> = {
  tabDiscover: {
    getMeals: getDiscoverMealsById,
    isLogging: getDiscoverMealsInProgress,
    logSource: sources.discoverLogPress,
  },
  tabFavorite: {
    getMeals: getSavedMealsById,
    isLogging: getSavedMealsInProgress,
    logSource: sources.favoriteLogPress,
  },
  tabRecipes: {
    getMeals: getClientRecipesMealsById,
    isLogging: getClientRecipesInProgress,
    logSource: sources.myRecipesLogPress,
  },
};

/** A recipe from one of the tabs, with a button to log the selected number of servings. */
export function DiscoverRecipe({ route: { params } }: ScreenProps<'DiscoverRecipe'>) {
  const { id, mealMultiplier, origin, viewedDate } = params;
  const dispatch = useDispatch();
  // The days for which to log the recipe. They can change while the screen is open: after a partial failure only the failed
  // days are left, and after midnight they are reset to today.
  const dates = useAppSelector(getMealTrackingDates);
  const mealType = useAppSelector(getMealTrackingMealType);
  const { getMeals, isLogging: readIsLogging, logSource } = tabs[origin];
  const { getSelectedMeals, setSelectedMultiplier } = useSelectedMeals();
  const selected = getSelectedMeals(origin).find((meal) => meal.id === id);
  const listed = useAppSelector((state) => getMeals(state)[id]);
  const [servings, setServings] = useState(selected?.multiplier ?? mealMultiplier ?? 1);
  const recipe = useAppSelector((state) => savedMeal(state, id));
  const isFavorite = useAppSelector(getFavoriteMealState(id));
  const isLogging = useAppSelector(readIsLogging);

  useEffect(() => {
    if (id) dispatch(fetchDiscoverFavoriteMeal(id));
  }, [dispatch, id]);

  const mark = () => {
    if (!isFavorite) return dispatch(addDiscoverToFavoriteMeal(id, origin));
    const unmark = () => dispatch(deleteDiscoverFromFavoriteMeal(id));
    // Asks before a saved meal is removed, because it exists only as a favourite. A recipe can be added again.
    if ((recipe ?? listed)?.templateType === 'user') showDeleteAlert(unmark);
    else unmark();
  };
  const changeServings = (count: number) => {
    setServings(count);
    if (selected) setSelectedMultiplier(origin, id, count);
  };
  const log = () => {
    if (hasTooManyCalories([{ id, multiplier: servings }], () => recipe)) return showCalsOverTheLimitAlert();
    handleMealLog({
      datesNum: dates.length,
      mealsNum: 1,
      onLog: () => {
        const mealsToTrack = [getMealToTrackObject(id, servings, mealType)];
        dispatch(trackMeals({ mealsToTrack, dates, origin, viewedDate }));
        resetFlowForDestination({ destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen, source: logSource });
        if (origin === 'tabFavorite') {
          dispatch(qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_ADD_MEALS, { selection: 1 }));
        }
      },
    });
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.mealPlannerStrings.recipe.title,
          headerLeft: <CloseButton />,
          headerRight: !!id && (
            <>
              {origin === 'tabRecipes' && (
                <NavbarItem
                  accessibilityLabel={strings.mealTrackerStrings.clientRecipes.edit}
                  disableInteraction={!recipe}
                  icon={edit}
                  onPress={() => recipe && dispatch(openClientRecipeForm(recipe.mealTemplateId))}
                  style={styles.icon}
                />
              )}
              <NavbarItem
                accessibilityLabel={isFavorite ? removeFromFavorites : addToFavorites}
                icon={isFavorite ? favoriteMealsTabActive : favoriteMealsTab}
                onPress={mark}
                style={styles.icon}
              />
              <PrimaryText disabled={isLogging || !recipe} onPress={log} text={strings.navbar.log} />
            </>
          ),
        })}
      />
      <View style={styles.rest}>
        {id ? (
          <Recipe changeServing eaten={servings} id={id} onEatenChange={changeServings} origin={origin} />
        ) : (
          <NullScreen type={NullScreen.Type.blank} />
        )}
        <FullScreenLoader inProgress={isLogging} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rest: { flex: 1 },
  icon: { width: 24, height: 24, marginHorizontal: 6 },
});
