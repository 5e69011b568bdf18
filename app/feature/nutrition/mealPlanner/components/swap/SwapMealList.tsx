/*
 * Lists the meals that can replace a planned one, page by page, for the selected tab. Both tabs
 * read the same data and status from the store, so a change of tab starts a new fetch. Tapping a
 * meal is left to `SwapMealListItem`; swiping it reveals a button that dispatches the swap at
 * once. Without meals, the status decides between an error with a retry and a null screen.
 */
import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchMealsLibrary,
  fetchMealsLibraryMore,
  swapMealFromList,
} from '@/feature/nutrition/mealPlanner/actions/swap';
import {
  SWAP_MEAL_LIST_ITEM_HEIGHT,
  SwapMealListItem,
} from '@/feature/nutrition/mealPlanner/components/swap/SwapMealListItem';
import { SwapMealListSwapButton } from '@/feature/nutrition/mealPlanner/components/swap/SwapMealListSwapButton';
import { getData, getProgressStatus } from '@/feature/nutrition/mealPlanner/selectors/swap';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import { type SwapMealTab, swapMealTabs } from '@/feature/nutrition/mealPlanner/types/swap';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_SWAP_MEAL } from '@/ui/guide/types/names';
import { ListDivider } from '@/ui/list/ListDivider';
import { closeOpenRow } from '@/ui/list/openRow';
import { PagedList } from '@/ui/list/PagedList';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { clientRecipesNullScreen } = strings.mealPlannerStrings.swapMeal;

/**
 * Both selectors run before the early return, because hooks must be called in the same order when
 * `swapTab` changes.
 */
const NoMeals = ({ swapTab }: { swapTab: SwapMealTab }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const firstName = useAppSelector((state) => User.firstName(User.profile(state)));
  if (swapTab === swapMealTabs.system) return <NullScreen type={NullScreen.Type.Search} />;
  const { title, text } = clientRecipesNullScreen;
  // A trainer sees texts with the client's first name. For a client, or if the name is missing,
  // nothing is passed and the type alone determines the texts.
  const ofClient = isTrainer && firstName ? { title: title(firstName), text: text(firstName) } : {};
  return <NullScreen {...ofClient} type={NullScreen.Type.NoMyRecipesSwap} />;
};

/** Memoized, because the list gets long: a new page must not render all earlier meals again. */
const SwappableMeal = memo(({ meal }: { meal: PlannedMeal }) => {
  // `memo` compares `meal` by reference, so earlier rows are only skipped while the store keeps
  // their objects when a page is added.
  const dispatch = useDispatch();
  const swap = () => {
    // The multiplier goes along with the id, so the swap uses the portion that the list shows for
    // this meal.
    dispatch(swapMealFromList(meal.mealTemplateId, meal.multiplier));
    // The row would otherwise stay swiped open after the tap.
    closeOpenRow();
  };
  return (
    <SwipeableRow actions={<SwapMealListSwapButton mealName={meal.mealName} onPress={swap} />}>
      <SwapMealListItem meal={meal} />
    </SwipeableRow>
  );
});

/** The meals of one tab. A swipe to the left shows the button that selects a meal directly. */
export const SwapMealList = ({ swapTab }: { swapTab: SwapMealTab }) => {
  const dispatch = useDispatch();
  const data = useAppSelector(getData);
  const status = useAppSelector(getProgressStatus);
  const list = useRef<View>(null);
  const hasMeals = data.length > 0;

  // Uses `useLayoutEffect`, so that a tab never shows the meals of the other tab.
  useLayoutEffect(() => {
    dispatch(fetchMealsLibrary(swapTab));
  }, [dispatch, swapTab]);
  // Depends on `hasMeals` and not on the data, so the guide is requested when the first meals
  // appear, but not again for each further page. An empty list has no row to point at.
  useEffect(() => {
    if (!hasMeals) return;
    list.current?.measure((_x, _y, width, _height, left, top) => {
      // Describes a strip 1 high at the lower edge of the first meal. With the list at 200 on the
      // screen and items of, say, 80, it lies at 280. This relies on the first item having exactly
      // the height of the constant.
      const triggerLayout = { x: left, y: top + SWAP_MEAL_LIST_ITEM_HEIGHT, width, height: 1 };
      showGuide({ name: GUIDE_SWAP_MEAL, config: { triggerLayout } });
    });
  }, [hasMeals]);

  // The loaders lie beside the content, so they also work while older meals are shown. `NoContent`
  // therefore gets no loader, or an empty list would show two at once. Loading the first page
  // covers the list in white, while loading more leaves the meals in place.
  return (
    <View ref={list} style={styles.list}>
      {hasMeals ? (
        <PagedList
          data={data}
          ItemSeparatorComponent={ListDivider}
          keyExtractor={({ mealTemplateId }) => String(mealTemplateId)}
          onNextPage={() => dispatch(fetchMealsLibraryMore(swapTab))}
          renderItem={({ item }) => <SwappableMeal meal={item} />}
        />
      ) : (
        <NoContent
          empty={<NoMeals swapTab={swapTab} />}
          loader={null}
          onRetry={() => dispatch(fetchMealsLibrary(swapTab))}
          status={status}
        />
      )}
      <ProgressLayoutOverlay refreshingDown={status === Status.LoadingMore} />
      <FullScreenLoader inProgress={status === Status.Loading} overlayColor={colorTable.colors.white} />
    </View>
  );
};

const styles = StyleSheet.create({ list: { flex: 1 } });
