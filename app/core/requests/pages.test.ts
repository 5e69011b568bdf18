import { EMPTY, Subject } from 'rxjs';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { changePages, noPages, type Page, type Pages, pagesEpic } from '@/core/requests/pages';
import { createAction } from '@/core/store/action';
import { ActionStream, ofType } from '@/core/store/epics';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

jest.mock('@/core/errors/crashLogger', () => ({ crashLogger: { log: jest.fn(), recordError: jest.fn() } }));

type Row = { id: number };
const first = createAction<string>('FIRST');
const next = createAction<string>('NEXT');
const clear = createAction('CLEAR');

/** Creates lists with a server whose responses the test controls. `known` are rows that the phone has from an earlier load. */
const open = (known?: Row[]) => {
  const lists: Record<string, Pages<Row>> = {};
  const requests: { start: number; count: number; answers: Subject<Page<Row>> }[] = [];
  const actions = new ActionStream();
  pagesEpic({
    first,
    next,
    getKey: ({ payload }) => payload,
    getHeld: (_state, { key }) => lists[key],
    getKnown: () => known && { rows: known, total: 5 },
    load: ({ start, count }) => {
      const answers = new Subject<Page<Row>>();
      requests.push({ start, count, answers });
      return answers;
    },
    store: (change, { key }) => ({ type: 'SET', payload: { key, change } }),
    until: (all, key) => (key === 'a' ? all.pipe(ofType(clear)) : EMPTY),
  })(actions, { getState: () => ({}) } as never, {} as never).subscribe(({ payload: { key, change } }) => {
    lists[key] = changePages(lists[key], change);
  });
  return {
    ask: (...asked: { type: string }[]) => {
      for (const action of asked) actions.next(action);
    },
    answer: (ids: number[], total?: number, request = requests[requests.length - 1]) => {
      request.answers.next({ rows: ids.map((id) => ({ id })), total });
      request.answers.complete();
    },
    fail: (status = 400) => requests[requests.length - 1].answers.error({ response: { status, data: { code: 7 } } }),
    lose: () => requests[requests.length - 1].answers.error(new Error('no answer')),
    requests,
    starts: () => requests.map(({ start }) => start),
    remove: (id: number) => {
      lists.a = { ...lists.a, rows: lists.a.rows.filter((row) => row.id !== id) };
    },
    ids: (key = 'a') => lists[key]?.rows.map(({ id }) => id),
    status: (key = 'a') => lists[key]?.status,
    hasMore: () => lists.a.hasMore,
  };
};

test('loads one page at a time until the total is reached', () => {
  const list = open();
  list.ask(next('a'));
  expect(list.starts()).toEqual([]);
  list.ask(first('a'), next('a'));
  expect(list.status()).toEqual({ status: Status.Loading });
  list.answer([1, 2], 4);
  list.ask(next('a'), next('a'));
  expect(list.status()).toEqual({ status: Status.LoadingMore });
  list.answer([3, 4], 4);
  list.ask(next('a'));
  expect(list.starts()).toEqual([0, 2]);
  expect([list.ids(), list.hasMore(), list.status()]).toEqual([[1, 2, 3, 4], false, { status: Status.Success }]);
});

test('rows that are added or deleted while loading cause no duplicates and no gaps', () => {
  const list = open();
  list.ask(first('a'));
  list.answer([5, 4], 5);
  list.ask(next('a'));
  // Two rows were added at the top, so this page contains known rows only. The next page is requested at once.
  list.answer([5, 4], 7);
  expect(list.starts()).toEqual([0, 2, 4]);
  list.answer([3, 2], 7);
  expect(list.ids()).toEqual([5, 4, 3, 2]);
  list.remove(4);
  list.ask(next('a'));
  expect(list.starts()).toEqual([0, 2, 4, 5]);
});

test.each([
  ['the last rows are invalid', [[1, 2, 3], []], 5],
  [
    'some rows in the middle are invalid',
    [
      [1, 2, 3],
      [3, 4],
    ],
    5,
  ],
  ['there is no total', [[1, 2, 3], []], undefined],
])('a list ends when %s', (_name, pages, total) => {
  const list = open();
  list.ask(first('a'));
  for (const page of pages) {
    list.answer(page, total);
    list.ask(next('a'));
  }
  expect(list.hasMore()).toBe(false);
  expect(list.requests).toHaveLength(pages.length);
});

test('only the latest request for the first page counts, and it cancels the loading of further pages', () => {
  const list = open();
  list.ask(first('a'), first('b'), first('a'));
  const [old, other, newest] = list.requests;
  list.answer([9], 9, old);
  list.answer([1, 2], 4, newest);
  list.answer([7], 1, other);
  expect([list.ids('a'), list.ids('b')]).toEqual([[1, 2], [7]]);
  list.ask(next('a'), first('a'));
  list.answer([3, 4], 4, list.requests[3]);
  expect([list.ids(), list.status()]).toEqual([[1, 2], { status: Status.Loading }]);
});

test('a silent reload keeps the list and its length, and shows the new rows only when all have been loaded', () => {
  const list = open();
  list.ask(first('a'));
  list.answer([5, 4], 9);
  list.ask(next('a'));
  list.answer([3, 2], 9);
  list.ask(inPlace(first('a')));
  list.answer([7, 6], 11);
  expect([list.ids(), list.status()]).toEqual([[5, 4, 3, 2], { status: Status.Success }]);
  // Another row was added meanwhile, so one row comes twice.
  list.answer([6, 5], 12);
  list.answer([4, 3], 12);
  expect(list.ids()).toEqual([7, 6, 5, 4, 3]);
  list.ask(next('a'));
  expect(list.starts()).toEqual([0, 2, 0, 2, 4, 6]);
  expect(list.requests.map(({ count }) => count)).toEqual([0, 0, 4, 2, 1, 0]);
  list.answer([2, 1], 12);

  for (const end of [list.lose, () => list.fail(500)]) {
    list.ask(inPlace(first('a')));
    end();
    expect([list.ids(), list.status()]).toEqual([[7, 6, 5, 4, 3, 2, 1], { status: Status.Success }]);
  }
});

test('known rows are shown until the response arrives, and stay if the load fails', () => {
  const list = open([{ id: 1 }, { id: 2 }]);
  list.ask(first('a'));
  expect([list.ids(), list.hasMore(), list.status()]).toEqual([[1, 2], true, { status: Status.Loading }]);
  list.fail();
  expect([list.ids(), list.status()]).toEqual([[1, 2], { status: Status.Success }]);
  list.ask(first('a'));
  list.answer([3], 1);
  expect(list.ids()).toEqual([3]);
});

test('a silent reload that replaces a visible load shows that it is loading, and reports that no response came', () => {
  const list = open();
  list.ask(first('a'));
  list.answer([1, 2], 4);
  list.ask(first('a'), inPlace(first('a')));
  expect(list.status()).toEqual({ status: Status.Loading });
  list.lose();
  expect([list.ids(), list.status()]).toEqual([[1, 2], { status: Status.Error }]);
});

test('after an error the rows stay, and the page can be requested again', () => {
  const list = open();
  list.ask(first('a'));
  list.answer([1, 2], 4);
  list.ask(next('a'));
  list.fail();
  expect([list.ids(), list.status()]).toEqual([[1, 2], { status: Status.Error, errorCode: 7 }]);
  list.ask(next('a'));
  list.answer([3, 4], 4);
  expect(list.ids()).toEqual([1, 2, 3, 4]);
});

test('loading is cancelled when another user is selected or the list is cleared', () => {
  const list = open();
  list.ask(first('a'), first('b'), clear());
  list.answer([1], 1, list.requests[0]);
  expect([list.ids('a'), list.status('a')]).toEqual([[], noPages.status]);
  list.ask(saveSessionUser(5));
  list.answer([1], 1, list.requests[1]);
  expect(list.ids('b')).toEqual([]);
  list.ask(first('a'));
  list.answer([1], 1);
  expect(list.ids('a')).toEqual([1]);
});
