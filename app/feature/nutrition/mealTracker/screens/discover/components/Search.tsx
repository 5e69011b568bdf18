import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { savedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { getDataExists, savedMealSearchTerm } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { XolSearchBar } from '@/ui/inputs/search/reimagine/XolSearchBar';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';

const { searchForMealsPlaceholder, searchPlaceholder } = strings.mealTrackerStrings.savedMeals;

/** The search field for the client's favourites. Renders nothing if there are none. */
export const Search = ({ dark = false }: { dark?: boolean }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const searchTerm = useAppSelector(savedMealSearchTerm);
  if (!useAppSelector(getDataExists)) return null;
  const Field = allowTotalRedesign ? XolSearchBar : SearchBar;
  return (
    <SearchRow>
      <Field
        accessibilityLabel={searchForMealsPlaceholder}
        dark={dark}
        onChangeText={(text) => dispatch(savedMealsSearch(text))}
        placeholder={searchPlaceholder}
        returnKeyType="search"
        value={searchTerm}
      />
    </SearchRow>
  );
};
