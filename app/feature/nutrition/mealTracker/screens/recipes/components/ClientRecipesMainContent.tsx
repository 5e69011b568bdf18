/*
 * Shows the client's recipes from the store as a paged list, with a button to add one and, if
 * there is something to search, the search field. Requests are dispatched as actions, and their
 * status decides between the list, an empty area, an error with a retry and two kinds of empty
 * screens. The search field follows its own state, which lags behind the total and the search term
 * until a load succeeds.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { countSelectedFilters } from '@/common/nutrition/mealFilters';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import {
  fetchClientRecipesList,
  fetchClientRecipesListMore,
  openClientRecipeForm,
} from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openDiscoverRecipe } from '@/feature/nutrition/mealTracker/actions/discover';
import { clearSearchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { getNullScreenType } from '@/feature/nutrition/mealTracker/getNullScreenType';
import { RecipeFilters } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipeFilters';
import { AddRecipeButton } from '@/feature/nutrition/mealTracker/screens/recipes/components/AddRecipeButton';
import { ClientRecipeItem } from '@/feature/nutrition/mealTracker/screens/recipes/components/ClientRecipeItem';
import {
  InitialNullScreen,
  SearchNullScreen,
} from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeNullScreens';
import {
  getClientRecipesAllIds,
  getClientRecipesFetchStatus,
  getClientRecipesFilters,
  getClientRecipesMealsTotal,
  getClientRecipesSearchTerm,
} from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useMealList } from '@/feature/nutrition/mealTracker/useMealList';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

/** The client's own recipes, with a search field. */
export const ClientRecipesMainContent = () => {
  const dispatch = useDispatch();
  const dates = useAppSelector(getMealTrackingDates);
  const mealType = useAppSelector(getMealTrackingMealType);
  const ids = useAppSelector(getClientRecipesAllIds);
  const total = useAppSelector(getClientRecipesMealsTotal);
  const status = useAppSelector(getClientRecipesFetchStatus);
  const searchTerm = useAppSelector(getClientRecipesSearchTerm);
  const filters = useAppSelector(getClientRecipesFilters);
  useMealList(fetchClientRecipesList, clearSearchClientRecipes);

  const create = () => dispatch(openClientRecipeForm());
  // Stays the same function until the meal type or dates change, so that the memoized rows don't
  // all render again with the list.
  const open = useCallback(
    (id: number) => dispatch(openDiscoverRecipe({ id, origin: 'tabRecipes', mealType, dates, viewedDate: dates[0] })),
    [dispatch, mealType, dates],
  );
  const isLoading = status === Status.Loading;
  // An empty list has two meanings: the client has no recipes yet, or the search term and filters
  // match none. Only the first one hides the search field.
  const { showInitialNullScreen } = getNullScreenType(total, searchTerm, countSelectedFilters(filters));
  // Whether to show the search field. Changes only after a successful load, so that the field keeps its focus while the recipes
  // are loading again.
  const [canSearch, setCanSearch] = useState(!showInitialNullScreen);
  // Sets state while rendering, which React allows if a condition ends it: after the change both
  // values differ and the check fails. For example, after a search for "x" with 0 results the
  // field is shown. Deleting "x" makes `showInitialNullScreen` true, but the field stays while the
  // status is `Loading`, and goes only if the load succeeds with a total of 0.
  if (status === Status.Success && canSearch === showInitialNullScreen) setCanSearch(!showInitialNullScreen);
  const drawRecipes = () => {
    // Comes before the checks of the status, so that recipes which are already there stay visible
    // while they load again or after a failed request.
    if (ids.length) {
      return (
        <>
          <View style={styles.add}>
            <AddRecipeButton onCreateRecipe={create} />
          </View>
          <PagedList
            contentContainerStyle={styles.recipes}
            data={ids}
            keyExtractor={String}
            onNextPage={() => dispatch(fetchClientRecipesListMore())}
            renderItem={({ item }) => <ClientRecipeItem id={item} onOpen={open} />}
          />
        </>
      );
    }
    // The overlay below already shows the progress. An empty screen here would claim that there
    // are no recipes before the response is known.
    if (isLoading) return null;
    if (status === Status.Error) {
      return <NullScreen onRetry={() => dispatch(fetchClientRecipesList())} type={NullScreen.Type.Connection} />;
    }
    return showInitialNullScreen ? <InitialNullScreen onCreateRecipe={create} /> : <SearchNullScreen />;
  };
  return (
    <View style={styles.content}>
      {canSearch && (
        <View style={styles.search}>
          <RecipeFilters />
        </View>
      )}
      {drawRecipes()}
      <ProgressLayoutOverlay refreshing={isLoading} refreshingDown={status === Status.LoadingMore} />
    </View>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1 },
  search: { paddingVertical: 8 },
  add: { alignItems: 'center', paddingVertical: 12 },
  recipes: column,
});
