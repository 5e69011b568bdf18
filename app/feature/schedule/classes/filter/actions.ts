import { createAction } from '@/core/store/action';
import type {
  ClassFilterValues,
  DateRange,
  FilterClassType,
  FilterInstructor,
  FilterLocation,
  TimeOfDay,
} from '@/feature/schedule/classes/types';

/**
 * Creates the filter actions for the classic or the redesigned look. The types differ, so that neither look reacts to the
 * actions of the other.
 */
const buildActions = (prefix: '' | 'XOL_') => ({
  /** Loads the available options. */
  getClassFiltersValuesAction: createAction(`${prefix}GET_CLASS_FILTERS_VALUES`),
  /** Sets the default filters of the search. */
  setupDefaultFilterValues: createAction(`${prefix}SETUP_DEFAULT_FILTER_VALUES`),

  openDateRangePickerClassFilterAction: createAction(
    `${prefix}OPEN_DATE_RANGE_PICKER_CLASS_FILTER`,
    (isOpen: boolean) => ({ payload: { isOpen } }),
  ),
  setDateRangeForClassFilterAction: createAction(
    `${prefix}SET_DATE_RANGE_FOR_CLASS_FILTER`,
    (startDate: string, endDate: string) => ({ payload: { startDate, endDate } }),
  ),
  setClassFilterValuesAction: createAction(`${prefix}SET_CLASS_FILTER_VALUES`, (values: ClassFilterValues) => ({
    payload: { values },
  })),
  fetchingFilterValuesAction: createAction(
    `${prefix}FETCHING_CLASS_FILTER_VALUES`,
    (isLoading: boolean, hasFailed = false) => ({ payload: { isLoading, hasFailed } }),
  ),
  applyLocationFilter: createAction(
    `${prefix}APPLY_LOCATION_VALUES_FOR_CLASS_FILTERS`,
    (selectedLocations: FilterLocation[]) => ({ payload: { selectedLocations } }),
  ),
  applyInstructorFilter: createAction(
    `${prefix}APPLY_INSTRUCTOR_VALUES_FOR_CLASS_FILTERS`,
    (selectedInstructor: FilterInstructor | null) => ({ payload: { selectedInstructor } }),
  ),
  applyClassTypeFilter: createAction(
    `${prefix}APPLY_CLASS_TYPE_VALUES_FOR_CLASS_FILTERS`,
    (selectedClassTypes: FilterClassType[]) => ({ payload: { selectedClassTypes } }),
  ),
  applyTimeOfDayTypeFilter: createAction(
    `${prefix}APPLY_TIME_OF_DAY_TYPE_VALUES_FOR_CLASS_FILTERS`,
    (selectedTimeOfDay: TimeOfDay | null) => ({ payload: { selectedTimeOfDay } }),
  ),
  /**
   * Sets the default filters. Callers calculate `range` anew each time, because the app may have been open for days.
   */
  applyDefaultFilters: createAction(
    `${prefix}APPLY_DEFAULT_FILTERS`,
    (defaultLocation: FilterLocation[], range: DateRange) => ({ payload: { defaultLocation, range } }),
  ),
  applyClassFilterFromStorefront: createAction(
    `${prefix}APPLY_CLASS_FILTER_FROM_STOREFRONT`,
    (defaultLocation: FilterLocation[], selectedClassTypes: FilterClassType[], range: DateRange) => ({
      payload: { defaultLocation, selectedClassTypes, range },
    }),
  ),
});

export const classFilterActions = buildActions('');
export const xolClassFilterActions = buildActions('XOL_');
