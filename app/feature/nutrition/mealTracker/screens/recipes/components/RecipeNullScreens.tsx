import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { nullScreenImages } from '@/ui/nullScreen/reimagine/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';

const { noRecipes, search } = strings.nullScreen;
const { createRecipe } = strings.mealTrackerStrings.clientRecipes;

/** Shown if a search or filter has no results. */
export const SearchNullScreen = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? (
    <XolNullScreen description={search.description} icon={nullScreenImages.search} title={search.title} />
  ) : (
    <NullScreen size={NullScreen.Size.Large} type={NullScreen.Type.Search} />
  );
};

/** Shown if the client has no recipes yet. */
export const InitialNullScreen = ({ onCreateRecipe }: { onCreateRecipe: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? (
    <XolNullScreen
      buttonText={capitalizeFirstLetterOfString(createRecipe)}
      description={noRecipes.description}
      icon={nullScreenImages.noRecipes}
      onButtonPress={onCreateRecipe}
      title={noRecipes.title}
    />
  ) : (
    <NullScreen
      onRetry={onCreateRecipe}
      retryText={createRecipe}
      size={NullScreen.Size.Large}
      type={NullScreen.Type.NoRecipes}
    />
  );
};
