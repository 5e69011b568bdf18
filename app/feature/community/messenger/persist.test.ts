/*
 * Checks which part of the messenger's state is stored, and what becomes of it after a restart.
 * The first tests call the transform for messages directly, with generated threads whose ids and
 * times can be calculated. The later ones pass a slice through `afterRestart` and compare what
 * comes back, above all for work that was interrupted.
 */
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/community/messenger/persist';

/**
 * Calls only the first transform, for the key "messages", without a real storage.
 */
const trim = (messages: object): any => persist.transforms?.[0].onPersist(messages, 'messages', { messages });
const range = (count: number, first = 0) => Array.from({ length: count }, (_, index) => first + index);
const byId = (ids: unknown[], make: (id: any) => unknown = (id) => ({ id })) =>
  Object.fromEntries(ids.map((id) => [id, make(id)]));

/**
 * Creates threads whose message ids contain the number of the thread: "t5" has the messages 500, 501 and so on. A thread with a
 * higher number is newer.
 */
const idOf = (thread: string, index = 0) => Number(thread.slice(1)) * 100 + index;
/**
 * The reverse of `idOf`: 501 belongs to thread 5. This works only for fewer than 100 messages in a
 * thread.
 */
const threadOf = (id: number) => Math.floor(id / 100);
/**
 * The threads in `unknown` list their message ids, but the messages themselves are missing, so
 * nothing tells how old these threads are.
 */
const state = (threads: Record<string, number>, unknown: string[] = []) => {
  const ids = (thread: string) => range(threads[thread], idOf(thread));
  const message = (id: number) => {
    // The year comes from the thread and the seconds from the position. Message 203 is sent at
    // 2002-01-01T00:00:03, so higher ids are newer.
    const sentTime = `${2000 + threadOf(id)}-01-01T00:00:${String(id % 100).padStart(2, '0')}`;
    const info = { attachment: `a${id}`, workoutInfo: `w${id}`, appointmentInfo: `o${id}` };
    return {
      sender: `s${id}`,
      reactions: [`r${id}`],
      productInfo: { planID: `p${id}`, couponID: `c${id}` },
      sentTime,
      ...info,
    };
  };
  const all = Object.keys(threads).flatMap(ids);
  // Gives each message one record per prefix. Users have two, the sender "s203" and the author of
  // the reaction "u203".
  const table = (prefix: string) => byId(all.map((id) => prefix + id));
  return {
    thread: byId(Object.keys(threads), (thread) => ({ messages: ids(thread), total: 99 })),
    message: byId(
      all.filter((id) => !unknown.includes(`t${threadOf(id)}`)),
      message,
    ),
    reaction: byId(
      all.map((id) => `r${id}`),
      (id) => ({ user: `u${id.slice(1)}` }),
    ),
    user: { ...table('s'), ...table('u') },
    attachment: table('a'),
    workoutInfo: table('w'),
    appointmentInfo: table('o'),
    planInfo: table('p'),
    couponInfo: table('c'),
  };
};

test('of 300 threads, the newest 250 and those without messages are stored, and those of unknown age are dropped', () => {
  const empty = byId(
    range(30).map((n) => `t${n}`),
    () => 0,
  );
  // The threads 30 to 289 have a message with a known time, which is 10 more than the limit. So 30
  // to 39 are dropped as the oldest, and the empty threads 0 to 29 don't count towards the limit.
  const known = range(260, 30).map((n) => `t${n}`);
  const unknown = range(10, 290).map((n) => `t${n}`);
  const stored = state({ ...empty, ...byId([...known, ...unknown], () => 1) }, unknown);
  const kept = trim(stored);
  expect(Object.keys(kept.thread).sort()).toEqual([...Object.keys(empty), ...known.slice(10)].sort());
  expect(Object.keys(kept.message).map(Number)).toEqual(known.slice(10).map((thread) => idOf(thread)));
  // The transform must not change its input, which is the state that the app is still using.
  expect(Object.keys(stored.thread)).toHaveLength(300);
});

test('all of 300 threads are stored if at most 250 of them have messages', () => {
  const stored = state({
    ...byId(
      range(100).map((n) => `t${n}`),
      () => 0,
    ),
    ...byId(
      range(200, 100).map((n) => `t${n}`),
      () => 1,
    ),
  });
  expect(trim(stored)).toEqual(stored);
});

test('only the 20 newest messages of a thread are stored, with all records that they refer to', () => {
  // t1 keeps its 12 messages. t2 has the messages 200 to 222 and keeps the last 20, from 203 on.
  // That makes 32 messages, so 32 records remain in each table, and 64 users.
  const stored = state({ t1: 12, t2: 23 });
  const kept = trim(stored);
  expect(kept.thread.t1).toEqual(stored.thread.t1);
  expect(kept.thread.t2).toEqual({ messages: range(20, 203), total: 99 });
  const { thread, ...tables } = kept;
  for (const [name, table] of Object.entries<object>(tables)) {
    // The name is compared too, so that a failure shows which table is wrong.
    expect([name, Object.keys(table).length]).toEqual([name, name === 'user' ? 64 : 32]);
  }
  expect(kept.couponInfo).toMatchObject({ c100: {}, c203: {} });
});

test('unsent messages are stored, also if many newer messages follow', () => {
  const stored = state({ t1: 30 });
  const unsent = { ...stored.message[100], sentTime: '2001-01-01T00:00:01' };
  // The unsent message is older than nearly all others and is stored in addition to the 20 newest,
  // 110 to 129. If it were dropped, the user's text would be lost, because the server doesn't have
  // it.
  const { thread, message } = trim({
    ...stored,
    thread: { t1: { messages: [100, 'unsent', ...range(29, 101)], total: 30 } },
    message: { ...stored.message, unsent },
  });
  expect(thread.t1.messages).toEqual(['unsent', ...range(20, 110)]);
  expect(message.unsent).toEqual(unsent);
});

test('after a restart, messages that were being sent are marked as failed and can be sent again', async () => {
  const edited = { messageID: 5, body: 'See you at nine' };
  // Flags for running work have no meaning after a restart, as nothing would ever reset them. So
  // "new" becomes failed, and the edit that is still stored for message 5 is marked as failed too.
  // Results such as `fileUploadFailed` stay.
  const slice = {
    sending: {
      sendingMessageInThread: { 7: true },
      messages: { new: { sending: true }, old: { sending: false, sendFailed: false }, photo: { fileUploadFailed: 3 } },
    },
    edit: { messages: { 5: edited }, editFailed: {} },
    progress: { loadMessagesProgress: { 7: true } },
    error: { trainerThreadsError: true },
    threadListProgress: { trainerView: { loading: true } },
  };
  expect(await afterRestart(persist, slice)).toEqual({
    sending: {
      sendingMessageInThread: {},
      messages: { new: { sendFailed: true }, old: { sendFailed: false }, photo: { fileUploadFailed: 3 } },
    },
    edit: { messages: { 5: edited }, editFailed: { 5: true } },
  });
});

test('after a restart, the inbox is shown instead of the archive', async () => {
  const lastSentTime = '2026-01-05T08:00:00';
  const threads = { 7: { threadID: 7, lastSentTime }, 8: { threadID: 8, lastSentTime, archived: true } };
  const inbox = { threads, view: 'inbox', allThreadIds: [7], total: 1 };
  const archive = { threads, view: 'archived', allThreadIds: [8], total: 1 };
  expect(await afterRestart(persist, { threads: inbox })).toEqual({ threads: inbox });
  // The list is built again from the threads that aren't archived, here only 7. The total counted
  // the archive, so it becomes `null`.
  expect(await afterRestart(persist, { threads: archive })).toEqual({
    threads: { ...inbox, total: null },
  });
});

// The columns are the case, the changes to the new message, its expected `sending` and the
// recipients that remain.
test.each([
  ['while it was being written', {}, undefined, [1, 2]],
  ['while it was being sent', { sending: 'inProgress' }, 'failed', [2]],
  ['while only an offer was being sent', { sending: 'inProgress', isTextUnsent: true }, undefined, [1, 2]],
])(
  'a new message is kept after a restart, and goes to each recipient only once: %s',
  async (_case, before, after, recipients) => {
    const toClients = (ids: number[]) => ids.map((id) => ({ id }));
    // Client 1 is already in `reached`. If sending the text was interrupted, only client 2 remains
    // for the next attempt. If the text hasn't been sent yet, both still need it.
    const written = { text: 'Hello', selectedClients: toClients([1, 2]), findThreadProgress: true, reached: [1] };
    const restarted = await afterRestart(persist, { newMessageCompose: { ...written, ...before } });
    const { newMessageCompose }: any = restarted;
    expect(newMessageCompose).toMatchObject({ text: 'Hello', selectedClients: toClients(recipients) });
    expect([newMessageCompose.sending, newMessageCompose.findThreadProgress]).toEqual([after, false]);
  },
);
