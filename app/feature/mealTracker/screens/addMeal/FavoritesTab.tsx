/*
 * Shows the saved meals as a grid from which several can be picked and logged on the given dates.
 * The list, its status and the search term live in the store; the component dispatches actions and
 * the epics fill the store. Picks are kept apart from the list under this tab's origin, so they
 * don't depend on what a search shows. The list is fetched on the first focus and after the meals
 * were managed, and leaving the tab for good clears the search.
 */
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { getMealsToTrack } from '@/common/nutrition/mealRequests';
import { resetFlowForDestination } from '@/core/performanceMetrics/performanceMetrics';
import { PERFORMANCE_METRIC_DESTINATIONS, PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { trackMeals } from '@/feature/mealTracker/actions/mealList';
import { fetchSavedMeals, fetchSavedMealsMore, openSavedMeals } from '@/feature/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch, savedMealsSearch } from '@/feature/mealTracker/actions/search';
import { handleMealLog, showCalsOverTheLimitAlert } from '@/feature/mealTracker/alerts';
import { GridWrapper } from '@/feature/mealTracker/screens/addMeal/components/GridWrapper';
import { ManageMealsButton } from '@/feature/mealTracker/screens/addMeal/components/ManageMealsButton';
import { MealPhotoGrid } from '@/feature/mealTracker/screens/addMeal/components/MealPhotoGrid';
import { MealTabPhotoItem } from '@/feature/mealTracker/screens/addMeal/components/MealTabPhotoItem';
import { MealTabsHeader } from '@/feature/mealTracker/screens/addMeal/components/MealTabsHeader';
import { hasTooManyCalories } from '@/feature/mealTracker/screens/addMeal/components/mealTile';
import type { MealTabProps } from '@/feature/mealTracker/screens/addMeal/mealTabProps';
import { getMealTrackingMealType } from '@/feature/mealTracker/selectors/mealFoodTracking';
import {
  getDataExists,
  getSavedMealsById,
  getSavedMealsInProgress,
  savedMealSearchTerm,
  savedMealsIdList,
  savedMealsListTotal,
  savedMealsProgressStatus,
} from '@/feature/mealTracker/selectors/savedMeals';
import { useSelectedMeals } from '@/feature/mealTracker/useSelectedMeals';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import type { NullScreenType } from '@/ui/nullScreen/types';
import { SearchBar } from '@/ui/searchBar/SearchBar';

/**
 * The key under which picks are kept. It also goes out with trackMeals and tells MealTabPhotoItem
 * which kind of recipe to open.
 */
const origin = 'tabFavorite';
const { manageFavorites } = strings.mealTrackerStrings.mealTabs;
const { searchForMealsPlaceholder } = strings.mealTrackerStrings.savedMeals;

/** Why there is nothing to show, and what can be done about it. */
const useEmptyScreen = (): { nullScreenType: NullScreenType; onRetry?: () => void } => {
  // FavoritesTab calls this hook amid its JSX, so the grid there must be rendered unconditionally,
  // or the order of hooks would change.
  const dispatch = useDispatch();
  const hasFailed = useAppSelector(savedMealsProgressStatus) === Status.Error;
  const hasSavedMeals = useAppSelector(getDataExists);
  // The failure is checked first, because a failed load empties the list too and would otherwise
  // look like a search without hits.
  if (hasFailed) return { nullScreenType: NullScreen.Type.Connection, onRetry: () => dispatch(fetchSavedMeals()) };
  return { nullScreenType: hasSavedMeals ? NullScreen.Type.Search : NullScreen.Type.NoMyMeals };
};

/** The client's saved meals, to be logged. */
export const FavoritesTab = ({ onClose, dates, viewedDate }: MealTabProps) => {
  const dispatch = useDispatch();
  const ids = useAppSelector(savedMealsIdList);
  const byId = useAppSelector(getSavedMealsById);
  // Counts all matches, not just the loaded ones. With 30 ids and a total of 40, reaching the end
  // asks for more; with 40 ids it doesn't.
  const total = useAppSelector(savedMealsListTotal);
  const status = useAppSelector(savedMealsProgressStatus);
  const isLogging = useAppSelector(getSavedMealsInProgress);
  // Says whether there are saved meals at all, whatever the search finds. So the search bar stays
  // when a term has no hits, and the term can still be changed.
  const hasSavedMeals = useAppSelector(getDataExists);
  const searchTerm = useAppSelector(savedMealSearchTerm);
  const mealType = useAppSelector(getMealTrackingMealType);
  const { getSelectedMeals, setSelectedMeal, setSelectedMultiplier } = useSelectedMeals();
  // May hold meals that the present search doesn't list. The header therefore counts as empty only
  // if both the ids and the picks are.
  const selected = getSelectedMeals(origin);
  // Loading a further page isn't included, so picked meals can be logged while the grid grows.
  const isLoading = status === Status.Loading || isLogging;

  // Whoever comes back from a meal finds the list as it was left, and whoever has managed the meals finds it anew.
  const isOutdated = useRef(true);
  useFocusEffect(
    useCallback(() => {
      // True at first, so the first focus loads the list. Later ones do nothing unless manage has
      // set it again. As a ref it changes without a new render.
      if (isOutdated.current) dispatch(fetchSavedMeals());
      isOutdated.current = false;
    }, [dispatch]),
  );
  const manage = () => {
    // Set before the other screen opens, since this tab stays mounted and only the next focus
    // tells that the client is back.
    isOutdated.current = true;
    dispatch(openSavedMeals());
  };
  useEffect(
    () => () => {
      // Runs on unmounting, not when a meal is opened on top. If the list was narrowed by a term,
      // the epic then loads it in full for the screen that shows it next.
      dispatch(clearSavedMealsSearch());
    },
    [dispatch],
  );

  const log = () => {
    // Worked out on pressing, from the picks of that moment. For 2 meals on 3 dates, handleMealLog
    // gets 3 and 2, and the dates go to trackMeals as a list, not as copies of the meals.
    const mealsToTrack = getMealsToTrack(selected, byId, mealType);
    handleMealLog({
      datesNum: dates.length,
      mealsNum: mealsToTrack.length,
      onLog: () => {
        // Stops before anything is reported or tracked, so the picks stay and the client can lower
        // the amounts.
        if (hasTooManyCalories(selected, (id) => byId[Number(id)])) return showCalsOverTheLimitAlert();
        resetFlowForDestination({
          destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen,
          source: PERFORMANCE_METRIC_SOURCES.mealTabs.favoritesTabLogPress,
        });
        // Reports the number of meals picked, without multiplying it by the dates.
        dispatch(qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_ADD_MEALS, { selection: mealsToTrack.length }));
        dispatch(trackMeals({ mealsToTrack, dates, origin, viewedDate }));
      },
    });
  };
  return (
    <>
      <MealTabsHeader
        disabled={!selected.length || isLoading}
        isNullScreen={!ids.length && !selected.length}
        onAdd={log}
        onClose={onClose}
      />
      {hasSavedMeals && (
        <View style={styles.search}>
          <SearchBar
            accessibilityLabel={searchForMealsPlaceholder}
            autoCorrect={false}
            dark
            onChangeText={(text) => dispatch(savedMealsSearch(text))}
            placeholder={searchForMealsPlaceholder}
            returnKeyType="search"
            value={searchTerm}
          />
        </View>
      )}
      <GridWrapper>
        <MealPhotoGrid
          {...useEmptyScreen()}
          data={ids}
          isLoading={isLoading}
          isLoadingMore={status === Status.LoadingMore}
          keyExtractor={String}
          onEndReached={() => ids.length < total && dispatch(fetchSavedMealsMore())}
          renderItem={(id) => (
            <MealTabPhotoItem
              dates={dates}
              meal={byId[id]}
              mealType={mealType}
              onDeselectMeal={() => setSelectedMeal(origin, id)}
              onMultiplierChange={(multiplier) => setSelectedMultiplier(origin, id, multiplier)}
              onSelectMeal={() => setSelectedMeal(origin, id)}
              origin={origin}
              selectedMealById={selected.find((meal) => meal.id === id)}
              viewedDate={viewedDate}
            />
          )}
          showNullScreen={!ids.length && !isLoading}
        />
      </GridWrapper>
      {hasSavedMeals && <ManageMealsButton onPress={manage} text={manageFavorites} />}
    </>
  );
};

const styles = StyleSheet.create({ search: { paddingHorizontal: 16, paddingBottom: 8 } });
