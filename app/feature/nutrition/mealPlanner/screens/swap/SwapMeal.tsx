/*
 * Lets the user search and pick a replacement for a planned meal, from either the library or the
 * client's own recipes. The chosen tab is local state and goes to the list, while the search term,
 * the filters and the progress of the swap live in the store, where the request for the list reads
 * them. Because that state outlives the screen, the close button and the hardware back button
 * share one function that leaves and clears it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { countSelectedFilters } from '@/common/nutrition/mealFilters';
import { MealFilterScreenType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { clearSwapMeal, clearSwapMealSearch, swapMealSearch } from '@/feature/nutrition/mealPlanner/actions/swap';
import { MealsDontFitWarning } from '@/feature/nutrition/mealPlanner/components/swap/MealsDontFitWarning';
import { NotificationRow } from '@/feature/nutrition/mealPlanner/components/swap/NotificationRow';
import { SwapMealList } from '@/feature/nutrition/mealPlanner/components/swap/SwapMealList';
import {
  getFilters,
  getSearchTerm,
  getSwapInProgress,
  getSwapMealShowOnlyMealsFitGoal,
} from '@/feature/nutrition/mealPlanner/selectors/swap';
import { type SwapMealTab, swapMealTabs } from '@/feature/nutrition/mealPlanner/types/swap';
import { FilterButton } from '@/ui/buttons/action/FilterButton';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';
import { Tabs } from '@/ui/tabs/Tabs';

const { recipeTabText, recipeTabTextOf, searchPlaceholder, title } = strings.mealPlannerStrings.swapMeal;

/**
 * The search field is controlled: each change goes to the store and comes back as `value`. The
 * filters are edited on a separate screen, so this row only reads them from the store to show how
 * many are selected.
 */
const SearchRow = () => {
  const dispatch = useDispatch();
  const { backgroundColor } = useTheme().buttons.primary;
  const search = useAppSelector(getSearchTerm);
  const filters = useAppSelector(getFilters);
  return (
    <View style={styles.searchRow}>
      <View style={styles.search}>
        <SearchBar
          onChangeText={(text) => dispatch(swapMealSearch(text))}
          placeholder={searchPlaceholder}
          value={search}
        />
      </View>
      <FilterButton
        borderColor={white}
        color={backgroundColor ?? lightBlue}
        count={countSelectedFilters(filters)}
        onPress={() => dispatch(navigateTo(RouteNames.MealFilter, { type: MealFilterScreenType.swapMeal }))}
        size={32}
      />
    </View>
  );
};

/** The list of meals that can replace a planned one. */
export const SwapMeal = () => {
  const dispatch = useDispatch();
  // Starts on the library with each mount. Switching tabs removes the search row but keeps its
  // term and filters, because they are in the store.
  const [tab, setTab] = useState<SwapMealTab>(swapMealTabs.system);
  const isTrainer = useAppSelector(User.isTrainer);
  const firstName = useAppSelector((state) => User.firstName(User.profile(state)));
  const fitsGoal = useAppSelector(getSwapMealShowOnlyMealsFitGoal);
  const isSwapping = useAppSelector(getSwapInProgress);
  // Decides about the search row and the warning. With `fitsGoal` on, the library shows no
  // warning, but the client tab still does, because its request ignores that setting. With
  // `fitsGoal` off, both tabs show it.
  const isLibrary = tab === swapMealTabs.system;
  // A trainer sees the client's first name in the second title. Without a name, the general title
  // is used, as for a client.
  const tabs = [
    { value: swapMealTabs.system, title: recipeTabText.system },
    { value: swapMealTabs.client, title: isTrainer && firstName ? recipeTabTextOf(firstName) : recipeTabText.client },
  ];
  // Any further way to leave this screen has to go through here, or the swap and its search stay
  // in the store.
  const close = () => {
    dispatch(navigateBack());
    dispatch(clearSwapMeal());
    dispatch(clearSwapMealSearch());
  };
  // By React Native's convention, `true` means that the press is handled, so the default back
  // action doesn't run in addition to `close`.
  const onBack = () => {
    close();
    return true;
  };
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={onBack} />
      <Header headerLeft={<CloseButton onPress={close} />} headerTitle={title} />
      <View style={styles.body}>
        <Tabs data={tabs} onChange={setTab} selected={tab} />
        <KeyboardAvoidingContainer>
          <View style={styles.content}>
            {/* Only the library has a search, because the list of the client's own recipes is short. */}
            {isLibrary && <SearchRow />}
            {isTrainer && <NotificationRow />}
            {!(isLibrary && fitsGoal) && <MealsDontFitWarning />}
            <SwapMealList swapTab={tab} />
          </View>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isSwapping} />
      </View>
    </View>
  );
};

/**
 * The components above can use these colours because they read them only when they render. The
 * styles below read `white` while the module loads, so this line must stay before them.
 */
const { lightBlue, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  body: { flex: 1 },
  content: { ...column, flex: 1 },
  searchRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 18,
  },
  search: { flex: 1 },
});
