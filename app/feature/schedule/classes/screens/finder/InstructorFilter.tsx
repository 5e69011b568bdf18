import { strings } from '@/core/strings/strings';
import { ChoiceScreen } from '@/feature/schedule/classes/components/filter/ChoiceScreen';
import { choices } from '@/feature/schedule/classes/components/filter/choices';

const texts = strings.findAClassTexts.filter;

export const InstructorFilter = () => (
  <ChoiceScreen
    choice={choices.instructor}
    placeholder={texts.instructorSearchBarPlaceholder}
    title={texts.instructorTitle}
  />
);
