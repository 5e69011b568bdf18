import { map } from 'rxjs';
import { Status } from '@/core/requests/fetchStatus';
import { pagesEpic } from '@/core/requests/pages';
import { ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  appendSearchThreads,
  searchMessengerThreads,
  searchThreadAppendProgress,
  searchThreadProgress,
  searchThreadsAppend,
  searchThreadsClear,
  searchThreadsError,
  searchThreadsSave,
} from '@/feature/community/messenger/actions/search';
import { getSearchThreadsList, getSearchThreadsTotal } from '@/feature/community/messenger/selectors/search';
import { getThreadsViewFilter } from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { COUNT } from '@/feature/community/messenger/types';

const NEXT_PAGE = 20;

/** Searches the threads, page by page. */
export const threadSearchEpics = pagesEpic({
  first: searchMessengerThreads,
  next: appendSearchThreads,
  getHeld: (state) => ({ rows: getSearchThreadsList(state), total: getSearchThreadsTotal(state) }),
  idKey: 'threadID',
  load: ({ asked, start }, state, { messengerService }) =>
    messengerService
      .searchThreads({
        userID: getCurrentUserId(state),
        view: getThreadsViewFilter(state),
        start,
        count: start ? NEXT_PAGE : COUNT,
        searchTerm: asked.payload.searchText,
      })
      .pipe(map(({ threads, total }) => ({ rows: threads, total }))),
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { asked }) => {
    const found = page && { threads: page.rows, total: page.total ?? 0 };
    if (!isFirst) return [...(found ? [searchThreadsAppend(found)] : []), searchThreadAppendProgress(isLoading)];
    const hasFailed = status.status === Status.Error;
    const searched = qlUsageThrowEvent(EVENT_ACTION.MESSENGER_SEARCH, { searchTerm: asked.payload.searchText });
    return [
      ...(found ? [searchThreadsSave(found)] : []),
      ...(isLoading || hasFailed ? [searchThreadsError(hasFailed)] : []),
      ...(isLoading || isGivenUp ? [] : [searched]),
      searchThreadProgress(isLoading),
    ];
  },
  until: (actions) => actions.pipe(ofType(searchThreadsClear)),
  isOwn: true,
});
