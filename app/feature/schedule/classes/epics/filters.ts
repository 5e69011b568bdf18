import { map, mergeMap, startWith, switchMap } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { setupFilterFromStorefront } from '@/feature/schedule/classes/actions';
import { classFilterActions } from '@/feature/schedule/classes/filter/actions';
import { getRange } from '@/feature/schedule/classes/filter/ranges';
import { classic, type Generation } from '@/feature/schedule/classes/generations';

const setDefaults =
  ({ filterActions, select, days }: Generation): Epic =>
  (stream, { getState }) =>
    stream.pipe(
      ofType(filterActions.setupDefaultFilterValues),
      map(() => {
        const location = select.getSelectedLocation(getState());
        return filterActions.applyDefaultFilters(location ? [location] : [], getRange(new Date(), days));
      }),
    );

/** Loads the available options of the filters. They depend on the selected options, so only the newest response counts. */
const loadFilterValues =
  ({ filterActions, filters }: Generation): Epic =>
  (stream, { getState }, { classFilterService }) =>
    stream.pipe(
      ofType(filterActions.getClassFiltersValuesAction),
      switchMap(() =>
        classFilterService.getFilterValues$(filters.getFilterValuesFromStore(getState())).pipe(
          mergeMap((values): Action[] => [
            filterActions.setClassFilterValuesAction(values),
            filterActions.fetchingFilterValuesAction(false),
          ]),
          catchFailure(filterActions.fetchingFilterValuesAction(false, true)),
          startWith(filterActions.fetchingFilterValuesAction(true)),
          untilUserSwitched(stream),
        ),
      ),
    );

/**
 * Opens the classic search with the filters from the shop. The redesigned shop opens the search without changing its filters.
 */
const setupFilterFromStorefrontEpic: Epic = (stream, { getState }) =>
  stream.pipe(
    ofType(setupFilterFromStorefront),
    map(({ payload }) => {
      const location = classic.select.getSelectedLocation(getState());
      return classFilterActions.applyClassFilterFromStorefront(
        location ? [location] : [],
        payload,
        getRange(new Date(), classic.days),
      );
    }),
  );

export const buildFilterEpics = (generation: Generation) =>
  combineEpics(
    setDefaults(generation),
    loadFilterValues(generation),
    ...(generation === classic ? [setupFilterFromStorefrontEpic] : []),
  );
