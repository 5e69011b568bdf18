import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { countSelectedFilters } from '@/common/nutrition/mealFilters';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchClientRecipesList,
  fetchClientRecipesListMore,
  openClientRecipeForm,
  openClientRecipes,
} from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { clearSearchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { getNullScreenType } from '@/feature/nutrition/mealTracker/getNullScreenType';
import { ManageMealsButton } from '@/feature/nutrition/mealTracker/screens/addMeal/components/ManageMealsButton';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { RecipeFilters } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipeFilters';
import { RecipesToLog } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipesToLog';
import {
  getClientRecipesAllIds,
  getClientRecipesFetchStatus,
  getClientRecipesFilters,
  getClientRecipesInProgress,
  getClientRecipesMealsById,
  getClientRecipesMealsTotal,
  getClientRecipesSearchTerm,
} from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { useMealList } from '@/feature/nutrition/mealTracker/useMealList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { createRecipe, manageRecipes } = strings.mealTrackerStrings.clientRecipesTab;

const useEmptyScreen = () => {
  const dispatch = useDispatch();
  const hasFailed = useAppSelector(getClientRecipesFetchStatus) === Status.Error;
  const { showInitialNullScreen } = getNullScreenType(
    useAppSelector(getClientRecipesMealsTotal),
    useAppSelector(getClientRecipesSearchTerm),
    countSelectedFilters(useAppSelector(getClientRecipesFilters)),
  );
  if (hasFailed) {
    return { nullScreenType: NullScreen.Type.Connection, onRetry: () => dispatch(fetchClientRecipesList()) };
  }
  return showInitialNullScreen
    ? {
        nullScreenType: NullScreen.Type.NoRecipes,
        onRetry: () => dispatch(openClientRecipeForm()),
        retryText: createRecipe,
      }
    : { nullScreenType: NullScreen.Type.Search };
};

/** The client's own recipes, to select and log them. */
export const RecipesTab = ({ dates, viewedDate, onClose }: MealTabProps) => {
  const dispatch = useDispatch();
  useMealList(fetchClientRecipesList, clearSearchClientRecipes);
  return (
    <>
      <RecipesToLog
        dates={dates}
        empty={useEmptyScreen()}
        ids={useAppSelector(getClientRecipesAllIds)}
        isLogging={useAppSelector(getClientRecipesInProgress)}
        logSource={PERFORMANCE_METRIC_SOURCES.mealTabs.recipesTabLogPress}
        mealsById={useAppSelector(getClientRecipesMealsById)}
        onClose={onClose}
        onEndReached={() => dispatch(fetchClientRecipesListMore())}
        origin="tabRecipes"
        status={useAppSelector(getClientRecipesFetchStatus)}
        viewedDate={viewedDate}
      >
        <View style={styles.filters}>
          <RecipeFilters isDarkMode />
        </View>
      </RecipesToLog>
      <ManageMealsButton onPress={() => dispatch(openClientRecipes(true))} text={manageRecipes} />
    </>
  );
};

const styles = StyleSheet.create({ filters: { paddingTop: 5, paddingBottom: 20 } });
