import { concat, EMPTY, exhaustMap, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { answerFailure, catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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

const searchThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(searchMessengerThreads, searchThreadsClear),
    // Clearing ends what is being searched.
    switchMap(({ payload }) => {
      if (!payload) return EMPTY;
      const { searchText: searchTerm } = payload;
      const state = getState();
      const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start: 0, count: COUNT };
      const searched = qlUsageThrowEvent(EVENT_ACTION.MESSENGER_SEARCH, { searchTerm });
      return concat<Action[]>(
        of(searchThreadProgress(true), searchThreadsError(false)),
        messengerService.searchThreads({ ...request, searchTerm }).pipe(
          mergeMap((page) => [searchThreadsSave(page), searched]),
          answerFailure(() => [searchThreadsError(true), searched]),
        ),
        of(searchThreadProgress(false)),
      );
    }),
  );

const appendSearchThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(appendSearchThreads),
    exhaustMap(({ payload: { searchText: searchTerm } }) => {
      const state = getState();
      const start = getSearchThreadsList(state).length;
      if (start >= getSearchThreadsTotal(state)) return EMPTY;
      const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start, count: NEXT_PAGE };
      return concat<Action[]>(
        of(searchThreadAppendProgress(true)),
        messengerService.searchThreads({ ...request, searchTerm }).pipe(
          map((page) => searchThreadsAppend(page)),
          catchFailure(),
          takeUntil(actions.pipe(ofType(searchMessengerThreads, searchThreadsClear))),
        ),
        of(searchThreadAppendProgress(false)),
      );
    }),
  );

export const threadSearchEpics = combineEpics(searchThreadsEpic, appendSearchThreadsEpic);
