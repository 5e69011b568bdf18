/*
 * Shows one list of the food picker, chosen by type, with its loading, error and empty states. Ids
 * and flags come from the store, and rows get just an id plus whether the food is picked. Picking,
 * dropping, opening and paging are dispatched as actions, so each change returns through the
 * store. The first page isn't requested here; getFood is called only for a retry.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { MealFoodType } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteCustomFood, getFood, getMoreFood, openFoodDetails } from '@/feature/nutrition/mealTracker/actions/food';
import { addSelectedFood, removeSelectedFood } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { MealFoodSelectItem } from '@/feature/nutrition/mealTracker/components/food/MealFoodSelectItem';
import { getFoodList, getFoodListItem } from '@/feature/nutrition/mealTracker/selectors/food';
import { getSelectedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { type FoodListItem, FoodScreenType } from '@/feature/nutrition/mealTracker/types';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { GUIDE_ADD_MEAL } from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

const { deleteCustomFood: askToDelete, noFoods } = strings.mealTrackerStrings.mealFood;

/** The height of the list's first row. A hint about food names points at it. */
const FIRST_ROW = 40;

/**
 * Wraps a row so that a swipe reveals a delete button. The deletion is dispatched from the alert's
 * callback, not from the button's press.
 */
const OwnFood = ({ id, children }: { id: number; children: React.ReactNode }) => {
  const dispatch = useDispatch();
  // The food can be missing from the store, for instance once it has been deleted, so the name
  // falls back to empty text.
  const name = useAppSelector((state) => getFoodListItem(state, id)?.name ?? '');
  const ask = () => showDeleteAlert(() => dispatch(deleteCustomFood(id)), askToDelete(name));
  return (
    <SwipeableRow
      actions={
        <SwipeButton accessibilityLabel={`${strings.dialogs.delete} ${name}`} icon={buttonIcons.delete} onPress={ask} />
      }
    >
      {children}
    </SwipeableRow>
  );
};

/** One of the lists of the food picker. */
export const MealFoodList = ({ type }: { type: MealFoodType }) => {
  const dispatch = useDispatch();
  const { allIds, isLoading, isLoadingMore, isError, isComplete } = useAppSelector(getFoodList(type));
  const picked = useAppSelector(getSelectedFoods);

  // The guide is tied to the list only when there are rows to point at. The height is replaced, so
  // a list 600 high is treated as 40 and the hint lands on the first row, not on the middle of the
  // list.
  const list = useGuide(allIds.length ? GUIDE_ADD_MEAL : undefined, (view) => ({ ...view, height: FIRST_ROW }));

  const openFood = useCallback((id: number) => dispatch(openFoodDetails(id, FoodScreenType.foodPicker)), [dispatch]);
  // The serving is left out of what is stored, and the list's type is added so that the picked
  // food records where it came from.
  const pick = useCallback(
    (id: number, { serving, ...food }: FoodListItem) => dispatch(addSelectedFood(id, { ...food, type })),
    [dispatch, type],
  );
  const drop = useCallback((id: number) => dispatch(removeSelectedFood(id)), [dispatch]);
  // Picked foods are keyed by id, so the in operator tells whether a row is selected. That also
  // decides what a press does: drop for a picked food, pick for any other.
  const renderFood = ({ item: id }: { item: number }) => {
    const food = (
      <MealFoodSelectItem
        id={id}
        isSelected={id in picked}
        onItemPress={openFood}
        onSelect={id in picked ? drop : pick}
      />
    );
    // Swiping to delete is offered just for custom foods.
    return type === MealFoodType.Custom ? <OwnFood id={id}>{food}</OwnFood> : food;
  };

  // These states replace the list only while it's empty. Once there are rows, they stay visible
  // during a reload and the overlay shows the progress.
  if (!allIds.length) {
    // A retry sets the loading state again, and the check for it lets the loader replace the
    // error.
    if (isError && !isLoading) {
      return <NullScreen onRetry={() => dispatch(getFood(type))} type={NullScreen.Type.Connection} />;
    }
    // An empty list that isn't complete hasn't been loaded yet, so it shows the loader and not a
    // message that there are no foods.
    if (isLoading || !isComplete) return <FullScreenLoader inProgress />;
    return type === MealFoodType.Search ? (
      <NullScreen type={NullScreen.Type.Search} />
    ) : (
      <NullScreen {...noFoods[type]} type={NullScreen.Type.Data} />
    );
  }
  // Turning collapsable off keeps a native view on Android, which the guide needs for measuring.
  // The list gets picked as extraData because picking a food leaves allIds unchanged, and the rows
  // would otherwise not redraw.
  return (
    <View collapsable={false} ref={list} style={styles.list}>
      <PagedList
        contentContainerStyle={styles.rows}
        data={allIds}
        extraData={picked}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={String}
        onNextPage={() => dispatch(getMoreFood(type))}
        renderItem={renderFood}
      />
      <ProgressLayoutOverlay refreshing={isLoading} refreshingDown={isLoadingMore} />
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: column,
});
