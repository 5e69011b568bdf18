import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { appendSeeAllClassOffering, fetchSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { getSeeAll } from '@/feature/schedule/classOffering/selectors';

const none: number[] = [];

/**
 * Returns the classes of a day in the format "YYYY-MM-DD". The list is loaded page by page, so this loads all pages up to this
 * day.
 */
export const useDayClasses = (day: string) => {
  const dispatch = useDispatch();
  const { sections, hasMore, fetchStatus } = useAppSelector(getSeeAll);
  const last = sections.at(-1);
  // The next page may contain more classes of the last loaded day.
  const isPartial = hasMore && last !== undefined && last.localDate <= day;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs after each loaded page, but not again after a failed one.
  useEffect(() => {
    if (isPartial) dispatch(appendSeeAllClassOffering());
  }, [isPartial, sections, dispatch]);

  const hasFailed = fetchStatus.status === Status.Error;
  const status: FetchStatus = isPartial && !hasFailed ? { status: Status.Loading } : fetchStatus;
  const ids = sections.find(({ localDate }) => localDate === day)?.ids ?? none;
  return {
    ids,
    status,
    /** True while visible classes are reloaded. */
    isRefreshing: ids.length > 0 && fetchStatus.status === Status.Loading,
    onRefresh: () => dispatch(isPartial && hasFailed ? appendSeeAllClassOffering() : fetchSeeAllClassOffering()),
  };
};
