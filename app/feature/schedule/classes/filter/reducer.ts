import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { classFilterActions, xolClassFilterActions } from '@/feature/schedule/classes/filter/actions';
import { CLASSIC_DAYS, getRange, REDESIGNED_DAYS } from '@/feature/schedule/classes/filter/ranges';
import type { ClassFilterState, DateRange } from '@/feature/schedule/classes/types';

export const persist: SlicePersistence<ClassFilterState> = { blacklist: ['isOpen', 'isLoading', 'hasFailed'] };

const buildInitialState = (range: DateRange): ClassFilterState => ({
  ...range,
  locationIDs: [],
  externalTrainerID: null,
  classTypesIDs: [],
  timeOfDay: null,
  locations: [],
  externalTrainers: [],
  classTypes: [],
  timeOfDays: [],
  isOpen: false,
  isLoading: false,
  hasFailed: false,
  defaultFiltersWereSet: false,
  areFromShop: false,
});

const buildReducer = (actions: typeof classFilterActions, days: number) =>
  createReducer<ClassFilterState>(
    () => buildInitialState(getRange(new Date(), days)),
    (on) => {
      on.addCase(actions.openDateRangePickerClassFilterAction, (state, { payload }) => {
        state.isOpen = payload.isOpen;
      })
        .addCase(actions.setDateRangeForClassFilterAction, (state, { payload }) => {
          state.startDate = payload.startDate;
          state.endDate = payload.endDate;
        })
        .addCase(actions.setClassFilterValuesAction, (state, { payload: { values } }) => {
          state.locations = values.locations;
          state.externalTrainers = values.externalTrainers;
          state.classTypes = values.classTypes;
          state.timeOfDays = values.timeOfDays;
        })
        .addCase(actions.fetchingFilterValuesAction, (state, { payload }) => {
          Object.assign(state, payload);
        })
        .addCase(actions.applyLocationFilter, (state, { payload }) => {
          state.locationIDs = payload.selectedLocations;
        })
        .addCase(actions.applyInstructorFilter, (state, { payload }) => {
          state.externalTrainerID = payload.selectedInstructor;
        })
        .addCase(actions.applyClassTypeFilter, (state, { payload }) => {
          state.classTypesIDs = payload.selectedClassTypes;
          state.areFromShop = false;
        })
        .addCase(actions.applyTimeOfDayTypeFilter, (state, { payload }) => {
          state.timeOfDay = payload.selectedTimeOfDay;
        })
        .addCase(actions.applyDefaultFilters, (_, { payload: { defaultLocation, range } }) => ({
          ...buildInitialState(range),
          locationIDs: defaultLocation,
          defaultFiltersWereSet: true,
        }))
        .addCase(actions.applyClassFilterFromStorefront, (_, { payload }) => ({
          ...buildInitialState(payload.range),
          locationIDs: payload.defaultLocation,
          classTypesIDs: payload.selectedClassTypes,
          defaultFiltersWereSet: true,
          areFromShop: true,
        }))
        // Clear the filters when another client is selected, because they may have another club.
        .addCase(saveSessionUser, ({ startDate, endDate }) => buildInitialState({ startDate, endDate }));
    },
  );

export const filterClassesReducer = buildReducer(classFilterActions, CLASSIC_DAYS);
export const filterClassesReimagineReducer = buildReducer(xolClassFilterActions, REDESIGNED_DAYS);
