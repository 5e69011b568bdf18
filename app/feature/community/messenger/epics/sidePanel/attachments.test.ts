import { applyMiddleware, createStore } from 'redux';
import { of, Subject, throwError } from 'rxjs';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  areWodsKnown,
  filesAttachmentsList,
  filesProgress,
  wodAttachmentsList,
  wodProgress,
} from '@/feature/community/groups/groupSidePanelSelectors';
import {
  getFilesAttachments,
  getMoreFilesAttachments,
  getWodAttachments,
} from '@/feature/community/messenger/actions/sidePanel';
import { attachmentEpics } from '@/feature/community/messenger/epics/sidePanel/attachments';
import { sidePanelReducer } from '@/feature/community/messenger/reducer/sidePanel';
import type { AttachmentsRequest } from '@/feature/community/messenger/service';
import type { AttachmentPage } from '@/feature/community/messenger/types';

const page = (first: number, last: number, total: number): AttachmentPage => ({
  attachments: Array.from({ length: last - first + 1 }, (_, index) => ({
    messageAttachmentID: first + index,
    message: { messageID: first + index, workoutInfo: { workoutID: (first + index) * 10 } },
  })),
  total,
});

const start = (getDefinitions$: (userId: number, ids: number[]) => unknown = () => []) => {
  const asked: (AttachmentsRequest & { answer: (page: AttachmentPage) => void })[] = [];
  const getAttachments = (request: AttachmentsRequest) => {
    const answers = new Subject<AttachmentPage>();
    const answer = (next: AttachmentPage) => {
      answers.next(next);
      answers.complete();
    };
    asked.push({ ...request, answer });
    return answers;
  };
  const services = servicesWith({
    messengerService: { getAttachments } as any,
    User: { id: () => 5 },
    workoutDefService: { get$: getDefinitions$ } as any,
  });
  const seen: Action[] = [];
  const reducer = (state: any = { user: {}, workoutDef: { data: {} } }, action: Action) => {
    seen.push(action);
    return { ...state, messengerSidePanel: sidePanelReducer(state.messengerSidePanel, action) };
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(reducer, applyMiddleware(middleware));
  middleware.run(attachmentEpics);
  return { store, asked, seen, files: (threadID: number) => filesAttachmentsList(threadID)(store.getState()) };
};

test('files are loaded page by page, and reloading the list cancels the next page', () => {
  const { store, asked, files } = start();
  store.dispatch(getMoreFilesAttachments(7));
  expect(asked).toEqual([]);
  store.dispatch(getFilesAttachments(7));
  asked[0].answer(page(1, 20, 45));
  store.dispatch(getMoreFilesAttachments(7));
  store.dispatch(getMoreFilesAttachments(7));
  expect(asked.length).toBe(2);
  expect(asked[1]).toMatchObject({ threadID: 7, attachmentType: 'file', start: 20, count: 20 });

  store.dispatch(getFilesAttachments(7));
  asked[2].answer(page(0, 19, 46));
  asked[1].answer(page(21, 40, 45));
  expect(files(7).length).toBe(20);
  store.dispatch(getMoreFilesAttachments(7));
  asked[3].answer(page(20, 39, 46));
  expect(files(7)).toEqual(Array.from({ length: 40 }, (_, index) => index));
  // The server's total is higher than the number of files that it sends.
  store.dispatch(getMoreFilesAttachments(7));
  asked[4].answer({ attachments: [], total: 46 });
  store.dispatch(getMoreFilesAttachments(7));
  expect(asked.length).toBe(5);
});

test('the latest load of a thread counts, and the loading flag is set until the last thread is loaded', () => {
  const { store, asked, files } = start();
  for (const threadID of [7, 7, 8]) store.dispatch(getFilesAttachments(threadID));
  asked[0].answer(page(1, 1, 1));
  asked[1].answer(page(2, 2, 1));
  expect([files(7), filesProgress(store.getState())]).toEqual([[2], true]);
  asked[2].answer(page(3, 3, 1));
  expect([files(8), filesProgress(store.getState())]).toEqual([[3], false]);
});

test('workouts are loaded with their definitions, and deleted ones are removed from the store', () => {
  const workoutDef = [{ id: 10, name: 'Hills' }];
  const { store, asked, seen } = start((userId, ids) => {
    expect([userId, ids]).toEqual([5, [10, 20]]);
    return of({ data: { workoutDef } });
  });
  store.dispatch(getWodAttachments(7));
  seen.length = 0;
  asked[0].answer(page(1, 2, 2));
  expect(seen.map(({ type }) => type)).toEqual([
    'SET_ATTACHMENTS',
    'FETCH_DEF_DATA_SUCCESS',
    'DEF_DATA_REMOVED',
    'ATTACHMENTS_PROGRESS',
  ]);
  expect(seen[2].payload).toEqual({ id: 20 });
});

test('a thread without workouts, or with deleted ones only, counts as loaded', () => {
  const getDefinitions$ = jest.fn(() => throwError(() => ({ response: { data: { code: 404 } } })));
  const { store, asked } = start(getDefinitions$);
  const areKnown = (threadID: number) => areWodsKnown(threadID)(store.getState());
  for (const threadID of [7, 8]) store.dispatch(getWodAttachments(threadID));
  asked[0].answer({ attachments: [], total: 0 });
  asked[1].answer(page(1, 2, 2));
  expect([areKnown(7), areKnown(8)]).toEqual([true, true]);
  expect(getDefinitions$).toHaveBeenCalledTimes(1);
});

test("workouts without definitions don't change the list", () => {
  const { store, asked } = start(() => throwError(() => new Error('offline')));
  store.dispatch(getWodAttachments(7));
  asked[0].answer(page(1, 2, 2));
  expect([wodAttachmentsList(7)(store.getState()), wodProgress(store.getState())]).toEqual([[], false]);
});
