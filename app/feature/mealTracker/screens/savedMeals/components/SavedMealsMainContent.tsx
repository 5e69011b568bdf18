/*
 * Shows the saved meals as a list of ids, where a `SavedMealItem` draws the row for an id.
 * Mounting loads the first page, the end of the list asks for more, and typing sends the text to
 * the store, which hands back the search term. The search is cleared on unmount. The status
 * decides between the loading overlay and the empty screen.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchSavedMeals, fetchSavedMealsMore } from '@/feature/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch, savedMealsSearch } from '@/feature/mealTracker/actions/search';
import { NullData } from '@/feature/mealTracker/screens/savedMeals/components/NullData';
import { SavedMealItem } from '@/feature/mealTracker/screens/savedMeals/components/SavedMealItem';
import {
  getDataExists,
  savedMealSearchTerm,
  savedMealsIdList,
  savedMealsProgressStatus,
} from '@/feature/mealTracker/selectors/savedMeals';
import { useEndReached } from '@/ui/list/useEndReached';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { SearchBar } from '@/ui/searchBar/SearchBar';
import { XolSearchBar } from '@/ui/XolSearchBar/XolSearchBar';

/**
 * Both callbacks are passed on to every row unchanged.
 */
type Props = { onAddFood: (id: number) => void; onOpenCamera: (id: number) => void };

const { searchForMealsPlaceholder } = strings.mealTrackerStrings.savedMeals;

/** The client's favourites, and the search for one. */
export const SavedMealsMainContent = (props: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const ids = useAppSelector(savedMealsIdList);
  const status = useAppSelector(savedMealsProgressStatus);
  const searchTerm = useAppSelector(savedMealSearchTerm);
  // The search field depends on this and not on `ids`, so an empty list doesn't by itself take the
  // field away from somebody who is typing in it.
  const hasSavedMeals = useAppSelector(getDataExists);
  // These props are spread into the list first, so the ones written after them win if a name
  // occurs twice.
  const list = useEndReached(ids, () => dispatch(fetchSavedMealsMore()));
  useEffect(() => {
    dispatch(fetchSavedMeals());
    return () => {
      dispatch(clearSavedMealsSearch());
    };
  }, [dispatch]);

  // The name has a capital because JSX takes a lower-case tag for a built-in element. The two are
  // different component types, so a change of the flag mounts the field anew.
  const Search = allowTotalRedesign ? XolSearchBar : SearchBar;
  // True for the first page, not for `LoadingMore`, which has its own indicator below. While it is
  // true an empty list shows just the overlay, so `NullData` doesn't flash up before the answer.
  // After a failed load with no ids, `NullData` does appear.
  const isLoading = status === Status.Loading;
  return (
    <View style={styles.content}>
      {hasSavedMeals && (
        <View style={styles.search}>
          <Search
            accessibilityLabel={searchForMealsPlaceholder}
            autoCorrect={false}
            onChangeText={(text) => dispatch(savedMealsSearch(text))}
            placeholder={searchForMealsPlaceholder}
            returnKeyType="search"
            value={searchTerm}
          />
        </View>
      )}
      {ids.length > 0 ? (
        <FlatList
          {...list}
          data={ids}
          keyboardShouldPersistTaps="handled"
          keyExtractor={String}
          renderItem={({ item }) => <SavedMealItem {...props} id={item} />}
        />
      ) : (
        !isLoading && <NullData />
      )}
      <ProgressLayoutOverlay refreshing={isLoading} refreshingDown={status === Status.LoadingMore} />
    </View>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1 },
  search: { paddingHorizontal: 16, paddingVertical: 8 },
});
