/*
 * Draws the button that starts a new recipe, in one of two designs that a feature flag selects.
 * The caller decides what a press does.
 */
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { LinkButton as XolLinkButton } from '@/ui/buttons/reimagine/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

const { addRecipe } = strings.mealTrackerStrings.clientRecipes;

export const AddRecipeButton = ({ onCreateRecipe }: { onCreateRecipe: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Both designs share these props, so the test ID and the action stay the same whichever is
  // shown.
  const button = {
    icon: buttonIcons.addCircle,
    onPress: onCreateRecipe,
    testID: TEST_ID.MEAL_TRACKER.ADD_CLIENT_RECIPE,
  };
  return allowTotalRedesign ? (
    <XolLinkButton {...button} text={capitalizeFirstLetterOfString(addRecipe)} />
  ) : (
    <LinkButton {...button} iconStyle={{ width: 16, height: 16, marginRight: 8 }} text={addRecipe.toUpperCase()} />
  );
};
