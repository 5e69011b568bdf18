import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { MealFilterScreenType } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { FilterRow } from '@/feature/nutrition/mealTracker/screens/discover/components/FilterRow';
import { getClientRecipesSearchTerm } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { XolSearchBar } from '@/ui/inputs/search/reimagine/XolSearchBar';
import { SearchBar } from '@/ui/inputs/search/SearchBar';

const { searchForMealsPlaceholder, searchPlaceholder } = strings.mealTrackerStrings.savedMeals;

/** The search field and the filters for the client's own recipes. */
export const RecipeFilters = ({ isDarkMode = false }: { isDarkMode?: boolean }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const Search = allowTotalRedesign ? XolSearchBar : SearchBar;
  const placeholder = allowTotalRedesign ? searchForMealsPlaceholder : searchPlaceholder;
  return (
    <FilterRow isDarkMode={isDarkMode} type={MealFilterScreenType.clientRecipes}>
      <Search
        accessibilityLabel={placeholder}
        dark={isDarkMode}
        onChangeText={(text) => dispatch(searchClientRecipes(text))}
        placeholder={placeholder}
        returnKeyType="search"
        value={useAppSelector(getClientRecipesSearchTerm)}
      />
    </FilterRow>
  );
};
