import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { fetchSavedMeals, fetchSavedMealsMore } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { Search } from '@/feature/nutrition/mealTracker/screens/discover/components/Search';
import { NullData } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/NullData';
import { SavedMealItem } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/SavedMealItem';
import { savedMealsIdList, savedMealsProgressStatus } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { useMealList } from '@/feature/nutrition/mealTracker/useMealList';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { column } from '@/ui/screen/screenSize';

type Props = { onAddFood: (id: number) => void; onOpenCamera: (id: number) => void };

/** The client's favourite meals, with a search field. */
export const SavedMealsMainContent = (props: Props) => {
  const dispatch = useDispatch();
  const ids = useAppSelector(savedMealsIdList);
  const status = useAppSelector(savedMealsProgressStatus);
  useMealList(fetchSavedMeals, clearSavedMealsSearch);

  const isLoading = status === Status.Loading;
  return (
    <View style={styles.content}>
      <Search />
      {ids.length > 0 ? (
        <PagedList
          contentContainerStyle={styles.meals}
          data={ids}
          keyExtractor={String}
          onNextPage={() => dispatch(fetchSavedMealsMore())}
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
  meals: column,
});
