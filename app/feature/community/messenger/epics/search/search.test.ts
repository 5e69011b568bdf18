import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  appendSearchThreads,
  searchMessengerThreads,
  searchThreadsClear,
} from '@/feature/community/messenger/actions/search';
import { threadSearchEpics } from '@/feature/community/messenger/epics/search/search';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { searchReducer } from '@/feature/community/messenger/reducer/search';
import { user } from '@/feature/community/messenger/testing/messages';
import type { ThreadPage } from '@/feature/community/messenger/types';

const page = (ids: number[], total: number): ThreadPage => ({
  threads: ids.map((threadID) => ({ threadID, ccUsers: [user(threadID)] })),
  total,
});

const start = () => {
  const requests: { body: any; answer: Subject<ThreadPage> }[] = [];
  const searchThreads = (body: object) => {
    const answer = new Subject<ThreadPage>();
    requests.push({ body, answer });
    return answer;
  };
  const middleware = createEpicMiddleware(servicesWith({ messengerService: { searchThreads } }));
  const { user: signIn } = stateOf('trainer');
  const reducer = combineReducers({
    user: (slice = signIn) => slice,
    messengerV4: messengerReducer,
    messengerSearch: searchReducer,
  });
  const store = createStore(reducer as any, applyMiddleware(middleware));
  middleware.run(threadSearchEpics);
  const answer = (index: number, given: ThreadPage) => {
    requests[index].answer.next(given);
    requests[index].answer.complete();
  };
  return { dispatch: store.dispatch, requests, answer, state: () => (store.getState() as any).messengerSearch };
};

test('only the latest search counts, and clearing cancels it', () => {
  const { dispatch, requests, answer, state } = start();
  dispatch(searchMessengerThreads('an'));
  dispatch(searchMessengerThreads('ann'));
  answer(0, page([1], 1));
  expect(state()).toMatchObject({ search: { searchThreadsIds: [] }, progress: { searchThreadProgress: true } });
  answer(1, page([2], 1));
  expect(state()).toMatchObject({ search: { searchThreadsIds: [2] }, progress: { searchThreadProgress: false } });
  expect(requests[1].body).toMatchObject({ start: 0, count: 50, searchTerm: 'ann', view: 'inbox' });

  dispatch(searchMessengerThreads('anna'));
  dispatch(searchThreadsClear());
  answer(2, page([3], 1));
  expect(state().search).toEqual({ threads: {}, user: {}, searchThreadsIds: [], total: 0 });
});

test('a failed search shows an error until the next one, and a failed page keeps the results', () => {
  const { dispatch, requests, answer, state } = start();
  dispatch(searchMessengerThreads('an'));
  requests[0].answer.error(new Error('offline'));
  expect(state()).toMatchObject({ error: { searchThreadsError: true }, progress: { searchThreadProgress: false } });
  dispatch(searchMessengerThreads('an'));
  expect(state().error.searchThreadsError).toBe(false);
  answer(1, page([1, 2], 3));
  dispatch(appendSearchThreads('an'));
  requests[2].answer.error(new Error('offline'));
  expect(state()).toMatchObject({
    search: { searchThreadsIds: [1, 2] },
    error: { searchThreadsError: false },
    progress: { searchThreadAppendProgress: false },
  });
});

test("pages are loaded one at a time until the end, and aren't added to the results of another search", () => {
  const { dispatch, requests, answer, state } = start();
  dispatch(searchMessengerThreads('an'));
  answer(0, page([1, 2], 3));
  dispatch(appendSearchThreads('an'));
  dispatch(appendSearchThreads('an'));
  expect(requests.slice(1).map(({ body }) => [body.start, body.count])).toEqual([[2, 20]]);
  dispatch(searchMessengerThreads('bo'));
  answer(2, page([7], 1));
  answer(1, page([3], 3));
  expect(state()).toMatchObject({
    search: { searchThreadsIds: [7], total: 1 },
    progress: { searchThreadAppendProgress: false },
  });
  dispatch(appendSearchThreads('bo'));
  expect(requests).toHaveLength(3);
});
