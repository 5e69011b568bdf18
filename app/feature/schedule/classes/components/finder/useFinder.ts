import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { getToday } from '@/common/today/selectors';
import { whenClosed } from '@/common/workflow/whenClosed';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { renewRange } from '@/feature/schedule/classes/filter/ranges';
import type { Generation } from '@/feature/schedule/classes/generations';
import { getClassesWithin, getCurrentClasses } from '@/feature/schedule/classes/times';
import { ClassLoad, type ClubClass, InfiniteScrollStatus } from '@/feature/schedule/classes/types';

/** Reloads the list when the filters change, and moves the date range forward at midnight. */
const useFilteredList = ({ actions, filterActions, filters, days }: Generation, resetsFilters: boolean) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const today = useAppSelector(getToday);
  const range = useAppSelector(filters.getClassFiltersState);
  const wanted = useAppSelector((state) => JSON.stringify(filters.getFilterValuesFromStore(state)));
  const [isOpened, setOpened] = useState(false);

  const prepare = useEffectEvent(() => {
    if (!isOpened && (resetsFilters || !range.defaultFiltersWereSet))
      dispatch(filterActions.setupDefaultFilterValues());
    else {
      const renewed = renewRange(range, today, days);
      if (renewed !== range) {
        dispatch(filterActions.setDateRangeForClassFilterAction(renewed.startDate, renewed.endDate));
      }
    }
    setOpened(true);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: checks the range again when the date changes.
  useEffect(() => prepare(), [today]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads the list when the filters in the store change.
  useEffect(() => {
    if (isOpened) dispatch(actions.refreshClassesAction());
  }, [isOpened, wanted, dispatch, actions]);
  useEffect(
    () =>
      whenClosed(() => {
        if (filters.getClassFiltersState(getState()).areFromShop) dispatch(filterActions.setupDefaultFilterValues());
      }),
    [dispatch, filterActions, filters, getState],
  );
};

/**
 * Returns the classes and the callbacks of a search screen. With `resetsFilters`, the search opens with the default filters
 * instead of those of the last visit.
 */
export const useFinder = (generation: Generation, resetsFilters = false) => {
  const { actions, filters, select } = generation;
  const dispatch = useDispatch();
  useFilteredList(generation, resetsFilters);
  const loaded = useAppSelector(select.getClasses);
  const range = useAppSelector(filters.getClassFiltersState);
  const list = useAppSelector((state) => select.getStatus(state, ClassLoad.list));
  const next = useAppSelector((state) => select.getStatus(state, ClassLoad.more));
  const isLoadingMore = useAppSelector(select.selectInfiniteScrollStatus) === InfiniteScrollStatus.Fetching;
  const last = next.status === Status.Error ? next : list;
  const status: FetchStatus = isLoadingMore ? { status: Status.LoadingMore } : last;
  const onRefresh = () => dispatch(actions.refreshClassesAction());
  return {
    classes: useMemo(() => getClassesWithin(range, getCurrentClasses(loaded)), [loaded, range]),
    openClass: ({ externalID, externalApplicationID }: ClubClass) =>
      dispatch(actions.openClassAction(externalID, externalApplicationID)),
    /** The props of the `PagedList`. */
    pages: {
      loaded,
      status,
      onRefresh,
      // If the first page failed, load it again instead of the next page.
      onNextPage: () => (list.status === Status.Error ? onRefresh() : dispatch(actions.fetchMoreClasses())),
    },
  };
};
