import { strings } from '@/core/strings/strings';
import type { SelectedFilters } from '@/feature/schedule/classes/filter/selectors';
import { classImages } from '@/feature/schedule/classes/images';

const classic = strings.findAClassTexts.filter;
const redesigned = strings.findAClassReimagineTexts.filter;

/** Returns the rows of the filter screen in the classic look. `kind` identifies a row. */
export const getFilterTypesData = (selected: SelectedFilters) =>
  [
    {
      kind: 'date',
      name: classic.dateRangeTitle,
      icon: classImages.filterDateRange,
      value: selected.selectedDateRange,
    },
    { kind: 'location', name: classic.locationTitle, icon: classImages.marker, value: selected.selectedLocation },
    {
      kind: 'instructor',
      name: classic.instructorTitle,
      icon: classImages.filterInstructor,
      value: selected.selectedInstructors,
    },
    {
      kind: 'classType',
      name: classic.classTypeTitle,
      icon: classImages.filterClassType,
      value: selected.selectedClassTypes,
    },
    { kind: 'timeOfDay', name: classic.timeOfDayTitle, icon: classImages.time, value: selected.selectedTimeOfDay },
  ] as const;

/** Returns the rows of the filter screen in the redesigned look. The day is selected on the search screen, so it has no row. */
export const getFilterTypesDataReimagine = (selected: SelectedFilters) =>
  [
    {
      kind: 'location',
      name: redesigned.location,
      icon: classImages.clubLocation,
      value: selected.selectedLocation,
    },
    {
      kind: 'instructor',
      name: redesigned.instructor,
      icon: classImages.trainer,
      value: selected.selectedInstructors,
    },
    { kind: 'timeOfDay', name: redesigned.timeOfDay, icon: classImages.time, value: selected.selectedTimeOfDay },
    {
      kind: 'classType',
      name: redesigned.classType,
      icon: classImages.filterClassType,
      value: selected.selectedClassTypes,
    },
  ] as const;
