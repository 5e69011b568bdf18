import { useDispatch } from 'react-redux';
import { MealFilterScreenType } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { searchDiscoverMeals } from '@/feature/nutrition/mealTracker/actions/search';
import { FilterRow } from '@/feature/nutrition/mealTracker/screens/discover/components/FilterRow';
import { SearchBar } from '@/ui/inputs/search/SearchBar';

const { searchPlaceholder } = strings.mealTrackerStrings.savedMeals;

/** The search field and the filters for the recipes of the business and the library. */
export const DiscoverTabFilterMeals = () => {
  const dispatch = useDispatch();
  return (
    <FilterRow isDarkMode type={MealFilterScreenType.discover}>
      <SearchBar
        accessibilityLabel={searchPlaceholder}
        dark
        onChangeText={(text) => dispatch(searchDiscoverMeals(text))}
        placeholder={searchPlaceholder}
        returnKeyType="search"
      />
    </FilterRow>
  );
};
