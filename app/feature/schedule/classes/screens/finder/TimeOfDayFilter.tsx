import { strings } from '@/core/strings/strings';
import { ChoiceScreen } from '@/feature/schedule/classes/components/filter/ChoiceScreen';
import { choices } from '@/feature/schedule/classes/components/filter/choices';
import { TEST_ID } from '@/ui/kit/testID/testID';

const texts = strings.findAClassTexts.filter;

export const TimeOfDayFilter = () => (
  <ChoiceScreen
    choice={choices.timeOfDay}
    testID={TEST_ID.CLASS_FILTERS.APPLY_TIME_OF_DAY_FILTER}
    title={texts.timeOfDayTitle}
  />
);
