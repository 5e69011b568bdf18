import { strings } from '@/core/strings/strings';
import { choices } from '@/feature/schedule/classes/components/filter/choices';
import { ChoiceScreenReimagine } from '@/feature/schedule/classes/components/finderReimagine/ChoiceScreenReimagine';

export const ClassFilterReimagine = () => (
  <ChoiceScreenReimagine
    choice={choices.classType}
    placeholder={strings.findAClassReimagineTexts.filter.classTypeSearchBarPlaceholder}
  />
);
