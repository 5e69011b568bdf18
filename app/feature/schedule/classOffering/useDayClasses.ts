import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { appendSeeAllClassOffering, fetchSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { getSeeAll } from '@/feature/schedule/classOffering/selectors';

const none: number[] = [];

/** The classes of a day, "YYYY-MM-DD". The list comes page by page, so all until that day are loaded. */
export const useDayClasses = (day: string) => {
  const dispatch = useDispatch();
  const { sections, hasMore, fetchStatus } = useAppSelector(getSeeAll);
  const last = sections.at(-1);
  // Of the last day there may be more on the next page.
  const isPartial = hasMore && last !== undefined && last.localDate <= day;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page is looked at, and one that fails isn't asked for again.
  useEffect(() => {
    if (isPartial) dispatch(appendSeeAllClassOffering());
  }, [isPartial, sections, dispatch]);

  const hasFailed = fetchStatus.status === Status.Error;
  const status: FetchStatus = isPartial && !hasFailed ? { status: Status.Loading } : fetchStatus;
  const ids = sections.find(({ localDate }) => localDate === day)?.ids ?? none;
  return {
    ids,
    status,
    /** They stay while they are loaded anew. */
    isRefreshing: ids.length > 0 && fetchStatus.status === Status.Loading,
    onRefresh: () => dispatch(isPartial && hasFailed ? appendSeeAllClassOffering() : fetchSeeAllClassOffering()),
  };
};
