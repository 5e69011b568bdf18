import { strings } from '@/core/strings/strings';
import { choices } from '@/feature/schedule/classes/components/filter/choices';
import { ChoiceScreenReimagine } from '@/feature/schedule/classes/components/finderReimagine/ChoiceScreenReimagine';

export const InstructorFilterReimagine = () => (
  <ChoiceScreenReimagine
    choice={choices.instructor}
    placeholder={strings.findAClassReimagineTexts.filter.instructorSearchBarPlaceholder}
  />
);
