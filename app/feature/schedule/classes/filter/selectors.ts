import {
  DisplayDateTimeFormatForClassFilters,
  getAPIFormattedDateTime,
  getFormattedDate,
} from '@/common/dates/dateHelpers';
import type { RootState } from '@/core/store/state';
import { timesOfDay, timesOfDayReimagine } from '@/feature/schedule/classes/filter/timesOfDay';
import type { ClassFilterRequest } from '@/feature/schedule/classes/types';

/** Returns a text such as "Harbour Club" or "Harbour Club +2". */
const nameOf = ([first, ...others]: string[]) => (others.length ? `${first} +${others.length}` : (first ?? ''));

const buildSelectors = (
  slice: 'findAClassFilter' | 'findAClassFilterReimagine',
  times: Record<string, { name: string } | undefined>,
) => {
  const getClassFiltersState = (state: RootState) => state[slice];

  /** Returns the selected values as texts for the user. */
  const getSelectedFilters = (state: RootState) => {
    const { startDate, endDate, locationIDs, externalTrainerID, classTypesIDs, timeOfDay } = state[slice];
    const days = [startDate, endDate].map((date) => getFormattedDate(date, DisplayDateTimeFormatForClassFilters));
    return {
      selectedDateRange: [...new Set(days)].join('-'),
      selectedLocation: nameOf(locationIDs.map(({ locationName }) => locationName)),
      selectedInstructors: externalTrainerID?.instructorName ?? '',
      selectedClassTypes: nameOf(classTypesIDs.map(({ name }) => name)),
      selectedTimeOfDay: timeOfDay ? (times[timeOfDay]?.name ?? timeOfDay) : '',
    };
  };

  return {
    getClassFiltersState,
    getSelectedFilters,
    getSelectedFiltersCount: (state: RootState) => Object.values(getSelectedFilters(state)).filter(Boolean).length,
    /** Returns the filters in the format of the request. */
    getFilterValuesFromStore: (state: RootState): ClassFilterRequest => {
      const { startDate, endDate, locationIDs, externalTrainerID, classTypesIDs, timeOfDay } = state[slice];
      return {
        startDate: getAPIFormattedDateTime(startDate),
        endDate: getAPIFormattedDateTime(endDate),
        locationIDs: locationIDs.flatMap(({ locationID }) => locationID ?? []),
        externalTrainerID: externalTrainerID?.externalTrainerID ?? '',
        classTypesIDs: classTypesIDs.map(({ eventTypeId }) => String(eventTypeId)),
        timeOfDay,
      };
    },
  };
};

export type SelectedFilters = ReturnType<ReturnType<typeof buildSelectors>['getSelectedFilters']>;

export const classFilters = buildSelectors('findAClassFilter', timesOfDay);
export const xolClassFilters = buildSelectors('findAClassFilterReimagine', timesOfDayReimagine);
