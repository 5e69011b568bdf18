import { strings } from '@/core/strings/strings';
import { ChoiceScreen } from '@/feature/schedule/classes/components/filter/ChoiceScreen';
import { choices } from '@/feature/schedule/classes/components/filter/choices';
import { TEST_ID } from '@/ui/kit/testID/testID';

const texts = strings.findAClassTexts.filter;

export const LocationFilter = () => (
  <ChoiceScreen
    choice={choices.location}
    placeholder={texts.locationSearchBarPlaceholder}
    testID={TEST_ID.CLASS_FILTERS.APPLY_LOCATION_FILTER}
    title={texts.locationTitle}
  />
);
