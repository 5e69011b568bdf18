import * as compose from '@/feature/community/messenger/actions/compose';
import * as store from '@/feature/community/messenger/actions/threadStore';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { user } from '@/feature/community/messenger/testing/messages';
import type { MessengerState } from '@/feature/community/messenger/types';

const run = (...steps: { type: string }[]) =>
  steps.reduce<MessengerState | undefined>(messengerReducer as any, undefined) as MessengerState;
const thread = (threadID: number, ...ids: number[]) => ({ threadID, ccUsers: ids.map((id) => user(id)) });

test('a user who has left a thread is removed from it at the next load', () => {
  const first = store.threadsSave({ threads: [thread(1, 11, 12)], total: 1 });
  for (const again of [
    store.threadsSave({ threads: [thread(1, 13)], total: 1 }),
    store.saveThreadById(thread(1, 13)),
  ]) {
    expect(run(first, again).threads.threads[1].ccUsers).toEqual([13]);
  }
});

test('more pages of a client’s threads only extend a loaded list, and a change of the view empties the list', () => {
  const next = { threads: [thread(2)], total: 2 };
  const { threads } = run(
    store.clientThreadsAppend(11, next),
    store.clientThreadsSave(12, next),
    store.clientThreadsAppend(12, next),
  );
  expect(threads.clientThreadsIds).toEqual({ 12: { list: [2, 2], total: 2 } });
  const switched = run(store.threadsSave(next), store.threadsViewFilter('archived')).threads;
  expect([switched.allThreadIds, switched.total, switched.view]).toEqual([[], null, 'archived']);
});

test('after a change of the view, the list shows the known threads of that view, newest first', () => {
  const at = (threadID: number, hour: number, archived: boolean, threadType = 'mainThread') =>
    ({ ...thread(threadID), lastSentTime: `2026-01-05T0${hour}:00:00`, archived, threadType }) as any;
  const inbox = store.threadsSave({ threads: [at(1, 8, false), at(2, 6, false)], total: 2 });
  const others = [at(3, 4, true), at(4, 5, true), at(5, 9, false, 'userGroupThread')].map(store.saveThreadById);
  const toArchive = store.threadsViewFilter('archived');
  expect(run(inbox, ...others, toArchive).threads.allThreadIds).toEqual([4, 3]);
  expect(run(inbox, ...others, toArchive, store.threadsViewFilter('inbox')).threads.allThreadIds).toEqual([1, 2]);
});

test('a thread that is loaded separately gets its correct place in the list', () => {
  const at = (threadID: number, hour: number, archived?: boolean) => ({
    ...thread(threadID),
    lastSentTime: `2026-01-05T0${hour}:00:00`,
    archived,
  });
  const listed = store.threadsSave({ threads: [at(1, 8), at(2, 6), at(3, 4)], total: 5 });
  const after = (...threads: ReturnType<typeof at>[]) => {
    const { allThreadIds, total } = run(listed, ...threads.map((one) => store.saveThreadById(one))).threads;
    return [allThreadIds, total];
  };
  expect(after(at(3, 9))).toEqual([[3, 1, 2], 5]);
  expect(after(at(4, 9), at(2, 6))).toEqual([[4, 1, 2, 3], 5]);
  expect(after(at(2, 9, true))).toEqual([[1, 3], 4]);
  expect(after(at(2, 9, true), at(3, 9, true), at(2, 9, false))).toEqual([[2, 1], 3]);
  expect(after({ ...at(4, 9), threadType: 'userGroupThread' } as any)).toEqual([[1, 2, 3], 5]);
  // A thread that the user archives leaves the inbox before the list is reloaded.
  const { allThreadIds, total } = run(listed, store.threadArchived(2, true)).threads;
  expect([allThreadIds, total]).toEqual([[1, 3], 4]);
});

test('the progress of loading is stored separately for a client’s list and the trainer’s own', () => {
  const { threadListProgress } = run(store.threadListLoadingMore(true, 11), store.threadListLoading(true));
  expect(threadListProgress).toEqual({
    trainerView: { loading: true, loadingMore: true },
    clientView: { 11: { loading: false, loadingMore: true } },
  });
});

test('only messages that are being sent have a sending status', () => {
  const { sending } = run(
    store.sendMessageSuccess('unknown'),
    store.sendMessageFailed('a'),
    store.fileUploadFailed('b', 3),
    store.removeFileUploadFailed('b'),
  );
  expect(sending.messages).toEqual({ a: { sendFailed: true }, b: {} });
});

test('a new message starts without recipients, even if the search for their thread continues', () => {
  const clara = { id: 11, firstName: 'Clara' };
  const chosen = [compose.addSelectedClient(clara), compose.addSelectedClient(clara), compose.selectedThreadId(7)];
  expect(run(...chosen).newMessageCompose.selectedClients).toEqual([clara]);
  const cleared = run(...chosen, compose.findThreadByRecipientsProgress(true), compose.clearMessageComposeState());
  expect(cleared.newMessageCompose).toEqual({ selectedClients: [], sendType: 'single', findThreadProgress: true });
});
