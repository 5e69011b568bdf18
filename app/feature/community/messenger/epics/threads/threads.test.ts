import { dayjs } from '@/common/dates/dayjs';
import { addForm } from '@/common/navigation/unsaved';
import { people } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { cancelUpload } from '@/core/appEvents/actions';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { setFileInfo, setUploadFailed } from '@/core/uploads/actions/uploadQueueActions';
import {
  addNewMessage,
  addReaction,
  deleteMessage,
  updateMessageData,
  updateMessageId,
} from '@/feature/community/messenger/actions/messageStore';
import {
  deleteForEveryone,
  editMessage as edit,
  postTextMessage,
  replyInThread,
  retrySendTextMessage,
} from '@/feature/community/messenger/actions/sending';
import { receiveNewMessage } from '@/feature/community/messenger/actions/socket';
import { savePlace, saveThreadById, sendMessageFailed } from '@/feature/community/messenger/actions/threadStore';
import * as threads from '@/feature/community/messenger/actions/threads';
import { MESSENGER_UPLOAD } from '@/feature/community/messenger/epics/media/types';
import { messengerEpics } from '@/feature/community/messenger/epics/messenger';
import { messageModelWithWod } from '@/feature/community/messenger/messageModels';
import { getMessagesByThreadId } from '@/feature/community/messenger/selectors/messages';
import { message, page, user } from '@/feature/community/messenger/testing/messages';
import { type Answer, startMessenger } from '@/feature/community/messenger/testing/startMessenger';
import { threadKey } from '@/feature/community/messenger/threadKey';
import { OPEN_MODE } from '@/feature/people/clients/types/session';

type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** Responds after this many milliseconds. */
const later = async (delay: number, answer: Answer) => {
  await new Promise((resolve) => setTimeout(resolve, delay));
  return answer;
};

const start = (answers: Answers = {}, as: 'trainer' | 'fullClient' = 'trainer', slices: Partial<RootState> = {}) => {
  let waiting = 0;
  const setBadgeCount = jest.fn();
  const showDoneBlock = jest.fn();
  /** The open routes. A test removes the route of the thread when the user leaves it. */
  const open = [{ key: threadKey(7) }];
  const { seen, sent, state, send } = startMessenger({
    epic: messengerEpics,
    answer: async (operation, body) => {
      waiting += 1;
      const answer = (await answers[operation]?.(body)) ?? { data: {} };
      waiting -= 1;
      return answer;
    },
    services: {
      InfoBlock: { showDoneBlock } as any,
      fileService: {} as any,
      NavigationService: {
        selectors: { currentScreenKey: () => open.at(-1)?.key, getSnapshot: () => ({ routes: open }) },
      } as any,
      persistor: {} as any,
      PushNotifications: { setBadgeCount },
      User,
      workoutDefService: {} as any,
      Ws: {} as any,
    },
    as,
    slices: { userGroups: { data: [] } as any, uploader: { queue: [], inProgressItem: {} } as any, ...slices },
  });
  return {
    open,
    setBadgeCount,
    showDoneBlock,
    seen,
    sent,
    messenger: () => state().messengerV4,
    list: () => getMessagesByThreadId(7)(state()),
    send: async (...actions: Action[]) => {
      await send(...actions);
      // On a busy machine the responses take longer than their delays.
      while (waiting) await send();
    },
  };
};

test('messages load in pages, and unsent ones aren’t counted', async () => {
  const app = start({
    getMessages: ({ start: from = 0 }) => ({
      data: page(
        range(26 - from, 45 - from).filter((id) => id > 0),
        45,
      ),
    }),
    reply: () => ({ status: 406 }),
  });
  await app.send(threads.getThreadMessages(7));
  await app.send(postTextMessage(7, 'Lost'));
  await app.send(threads.appendMessages(7), threads.appendMessages(7));
  await app.send(threads.appendMessages(7));
  await app.send(threads.appendMessages(7));
  const asked = app.sent().filter(([operation]) => operation === 'getMessages');
  expect(asked.map(([, { start: from }]: any) => from)).toEqual([undefined, 20, 40]);
  expect(app.list()?.slice(0, 45)).toEqual(range(1, 45));
  expect(app.list()).toHaveLength(46);
  expect(Object.values(app.messenger().sending.messages)).toEqual([{ sending: false, sendFailed: true }]);
  await app.send(threads.updateThreadMessageList(7));
  expect(app.sent()).toEqual([['getMessages', { threadID: 7, count: 45 }]]);
  // If the user returns to an older message, the load includes it and some messages before it.
  await app.send(savePlace(7, { messageId: 31, newest: app.list()?.at(-1) ?? 0 }), threads.getThreadMessages(7));
  expect(app.sent()).toEqual([['getMessages', { threadID: 7, count: 15 + 20 }]]);
});

test.each([
  [500, { messageID: 9 }],
  [200, '<html>Sign in to the network</html>'],
])('a message that failed with %s is sent again once, with everything that it shares', async (status, data) => {
  let answer: object = { status, data };
  const app = start({ reply: () => later(2, answer) });
  const request = { threadID: 7, body: 'Try this', type: 'text', workoutInfo: { workoutID: 302 } } as const;
  await app.send(replyInThread(request, messageModelWithWod(user(5), 'Try this', '302')));
  const [localId] = app.list() ?? [];
  expect(app.messenger().sending.messages[localId].sendFailed).toBe(true);
  answer = { status: 200, data: { messageID: 9 } };
  await app.send(retrySendTextMessage(localId), retrySendTextMessage(localId));
  expect(app.sent()).toEqual([
    ['reply', request],
    ['getMessages', { threadID: 7, count: 20 }],
    ['getMessages', { threadID: 7, count: 20 }],
    ['reply', request],
    // The user may have returned to the thread list, so it is updated, too.
    ['getThread', expect.objectContaining({ threadID: 7 })],
  ]);
  expect([app.list(), app.messenger().lastMessage.byThreadId[7]]).toEqual([[9], 9]);
});

test('a message without a response isn’t sent twice, and other messages aren’t mistaken for it', async () => {
  const now = dayjs.utc().format('YYYY-MM-DDTHH:mm:ss');
  const own = { sender: user(5), body: 'On my way', sentTime: now };
  const others = [
    message(1, { ...own, sentTime: '2026-01-05T12:00:00' }),
    message(2, { ...own, sender: user(11) }),
    message(3, { ...own, body: 'Hi' }),
  ];
  let messages = others;
  const app = start({ reply: () => ({ status: 500 }), getMessages: () => ({ data: { messages, total: 4 } }) });
  await app.send(postTextMessage(7, own.body));
  const [localId] = app.list() ?? [];
  await app.send(retrySendTextMessage(localId));
  expect(app.messenger().sending.messages[localId].sendFailed).toBe(true);

  messages = [...others, message(4, own)];
  app.sent();
  await app.send(retrySendTextMessage(localId));
  expect(app.sent().map(([operation]) => operation)).toEqual(['getMessages', 'getThread']);
  expect(app.list()).toEqual([4]);
});

test('a failed message shows an alert only if the user has left its thread', async () => {
  let status = 406;
  const app = start({ reply: () => later(5, { status, data: { messageID: 9 } }) });
  const clara = { id: 11, firstName: 'Clara', lastName: 'Hill' };
  await app.send(saveThreadById({ threadID: 7, threadType: 'mainThread', ccUsers: [clara] } as any));
  const messages = () => app.seen.filter(showInfo.match).map(({ payload }) => payload.message);
  await app.send(postTextMessage(7, 'I am late'));
  expect(messages()).toEqual([]);

  // A screen above the thread can be closed together with the thread. So a message reports the failure.
  app.open.push({ key: 'Profile' });
  const [localId] = app.list() ?? [];
  await app.send(retrySendTextMessage(localId));
  expect(messages()).toEqual(['There is no confirmation that your message to Clara Hill was sent.']);
  status = 200;
  await app.send(retrySendTextMessage(localId));
  expect([app.list(), messages()]).toEqual([[9], [expect.any(String)]]);
});

test('a failed photo and a failed edit show an alert if the user has left the thread, too', async () => {
  const photo = { id: 1, type: MESSENGER_UPLOAD, failed: true, fileInfo: { localMessageId: 'photo', threadId: 7 } };
  const app = start({ editMessage: () => ({ status: 406 }) }, 'trainer', { uploader: { queue: [photo] } as any });
  const messages = () =>
    app.seen.splice(0).flatMap((action) => (showInfo.match(action) ? [action.payload.message] : []));
  await app.send(addNewMessage(7, message(3)), edit(7, 3, 'At ten'));
  expect(messages()).toEqual([]);
  app.open.pop();
  await app.send(edit(7, 3, 'At ten'), setUploadFailed({ id: 1 }), setUploadFailed({ id: 1 }));
  expect(messages()).toEqual([
    'There is no confirmation that your message was sent.',
    'There is no confirmation that your message was changed.',
  ]);
});

test('a message that seemed to have failed is shown as sent once the loaded thread contains it', async () => {
  const own = { sender: user(5), sentTime: dayjs.utc().format('YYYY-MM-DDTHH:mm:ss') };
  const offer = { ...own, body: 'For you', productInfo: { planID: 3, couponID: 'TEN' } };
  let messages = [message(1, { ...offer, productInfo: { planID: 4, couponID: null } })];
  const app = start({ reply: () => ({ status: 500 }), getMessages: () => ({ data: { messages, total: 1 } }) });
  const request = { threadID: 7, body: offer.body, type: 'text', productInfo: offer.productInfo } as const;
  await app.send(replyInThread(request, message('local', offer)));
  const [localId] = app.list() ?? [];
  await app.send(threads.getThreadMessages(7));
  expect(app.list()).toEqual([1, localId]);
  app.sent();
  await app.send(retrySendTextMessage(localId));
  expect(app.sent().find(([operation]) => operation === 'reply')).toEqual(['reply', request]);

  messages = [...messages, message(2, offer)];
  await app.send(threads.getThreadMessages(7));
  expect(app.list()).toEqual([1, 2]);
});

test.each([
  ['which has arrived, too', 'Lunches'],
  ['which it got from a removed photo', ''],
])(
  'a failed recording and photo appear once when the loaded thread contains them. The photo keeps its text, %s',
  async (_what, body) => {
    const own = { sender: user(people.trainer.profile.id), sentTime: dayjs.utc().format('YYYY-MM-DDTHH:mm:ss') };
    const details = { uploadIdentifier: 'a' };
    const queued = (id: number, localMessageId: string, notes: string) => ({
      id,
      type: MESSENGER_UPLOAD,
      failed: true,
      fileInfo: {
        ...own,
        localMessageId,
        threadId: 7,
        notes,
        mediaData: { fileName: `${id}.jpg` },
        metaData: { details },
      },
    });
    const queue = [queued(1, 'photo', 'Lunches'), queued(2, 'other photo', '')];
    const voice = message('voice', { ...own, attachment: { id: 60 } });
    const photo = message('photo', { ...own, attachment: { id: 'local' } });
    let messages = [message(1)];
    const app = start({ getMessages: () => ({ data: { messages } }) }, 'trainer', { uploader: { queue } as any });
    await app.send(addNewMessage(7, voice), sendMessageFailed('voice'), addNewMessage(7, photo));
    await app.send(threads.getThreadMessages(7));
    expect(app.list()).toEqual([1, 'voice', 'photo']);
    messages = [
      ...messages,
      message(2, { ...own, attachment: { id: 60 } }),
      message(3, {
        ...own,
        body,
        attachment: { id: 61, fileName: '1.jpg', metaData: { detailInfo: details } },
      }),
    ];
    await app.send(threads.getThreadMessages(7));
    expect(app.list()).toEqual([1, 2, 3]);
    expect(app.seen).toContainEqual(cancelUpload({ id: 1 }));
    // The next photo of the batch doesn't get the text.
    expect(app.seen.filter(setFileInfo.match)).toEqual([]);
    expect(app.seen.filter(edit.match)).toEqual(body ? [] : [edit(7, 3, 'Lunches')]);
  },
);

test('a message that is edited twice shows the last text', async () => {
  const said: string[] = [];
  const editMessage = async ({ body }: { body: string }) => {
    const answer = await later(body === 'At eight' ? 8 : 1, { data: {} });
    said.push(body);
    return answer;
  };
  const app = start({ editMessage });
  await app.send(addNewMessage(7, message(3)), edit(7, 3, 'At eight'), edit(7, 3, 'At nine'));
  await app.send();
  expect(said).toEqual(['At eight', 'At nine']);
  expect(app.messenger().messages.message[3].body).toBe('At nine');
  expect(app.messenger().edit.messages).toEqual({});
});

test('the text for several photos stays if the photo that carries it is removed, at any position', async () => {
  const fileInfo = { localMessageId: 'failed', threadId: 7, notes: 'Lunches' };
  const queue = [{ id: 1, type: MESSENGER_UPLOAD, failed: true, fileInfo }];
  const app = start({}, 'trainer', { uploader: { queue } as any });
  const photo = (id: number | string, body: string, uploadIdentifier = 'a') =>
    message(id, { body, attachment: { id, contentType: 'image/png', metaData: { detailInfo: { uploadIdentifier } } } });
  await app.send(...[photo(1, 'Breakfasts'), photo(2, ''), photo(3, '')].map((one) => addNewMessage(7, one)));
  await app.send(deleteForEveryone(1));
  await app.send(deleteForEveryone(3));
  expect(app.list()).toEqual([2]);
  expect(app.messenger().messages.message[2].body).toBe('Breakfasts');

  // The first photo's upload has failed, and the user cancels it after the others have arrived.
  await app.send(...[photo(4, '', 'b'), photo('failed', 'Lunches', 'b')].map((one) => addNewMessage(7, one)));
  await app.send(cancelUpload({ id: 1 }));
  expect(app.list()).toEqual([2, 4]);
  expect(app.messenger().messages.message[4].body).toBe('Lunches');
});

test.each([
  ['waits', 0],
  ['is being sent', 2],
])('the text of a removed photo moves to the photo of its batch that %s', async (_what, inProgress) => {
  const details = { uploadIdentifier: 'a' };
  const photo = (id: string, body: string) =>
    message(id, { body, attachment: { id, contentType: 'image/png', metaData: { detailInfo: details } } });
  const queued = (id: number, localMessageId: string, notes: string) => ({
    id,
    type: MESSENGER_UPLOAD,
    fileInfo: { localMessageId, threadId: 7, notes, metaData: { details } },
  });
  const queue = [queued(1, 'first', 'Lunches'), queued(2, 'second', '')];
  const app = start({}, 'trainer', { uploader: { queue, inProgressItem: { id: inProgress } } as any });
  await app.send(addNewMessage(7, photo('first', 'Lunches')), addNewMessage(7, photo('second', '')));
  await app.send(cancelUpload({ id: 1 }));
  const info = app.seen.filter(setFileInfo.match).map(({ payload }) => payload);
  expect(info).toEqual(inProgress ? [] : [{ id: 2, fileInfo: { notes: 'Lunches' } }]);
  await app.send(updateMessageId(7, 'second', 9));
  expect(app.messenger().messages.message[9].body).toBe('Lunches');
});

test('a message to many clients loads the list of threads once, and only the messages of the open thread', async () => {
  const app = start();
  await app.send(...range(1, 80).map((threadID) => addNewMessage(threadID, message(threadID))));
  const arrive = (threadID: number) =>
    receiveNewMessage({ type: 'msg.new', threadID, messageID: 100 + threadID, sender: { id: 5 } });
  await app.send(...range(1, 80).map(arrive));
  await later(400, {});
  const sent = app.sent();
  expect(sent.map(([operation]) => operation)).toEqual([
    'getMessages',
    'getThreads',
    ...Array(3).fill('getUnreadCount'),
  ]);
  expect(sent[0][1]).toMatchObject({ threadID: 7 });
});

test('a newer edit of a message stays after the response to the older one', async () => {
  const app = start({
    editMessage: ({ body }) => later(1, body === 'At eight' ? { data: {} } : { status: 500, data: {} }),
  });
  await app.send(addNewMessage(7, message(3)), edit(7, 3, 'At eight'), edit(7, 3, 'At nine'));
  await app.send();
  expect(app.messenger().edit.messages).toMatchObject({ 3: { body: 'At nine' } });
});

test('an edit that seemed to have failed is done once the loaded thread contains it', async () => {
  const messages = [message(3, { body: 'At nine' })];
  const app = start({ editMessage: () => ({ status: 406 }), getMessages: () => ({ data: { messages, total: 1 } }) });
  await app.send(addNewMessage(7, message(3)), edit(7, 3, 'At nine'));
  expect(app.messenger().edit.editFailed).toEqual({ 3: true });
  await app.send(threads.getThreadMessages(7));
  expect(app.messenger().edit).toEqual({ messages: {}, editFailed: {} });
});

test('a message that arrives while the thread is loading stays in it', async () => {
  const app = start({ getMessages: () => later(5, { data: page([1, 2], 2) }) });
  await app.send(threads.getThreadMessages(7), addNewMessage(7, message(3)));
  expect([app.list(), app.messenger().lastMessage.byThreadId[7]]).toEqual([[1, 2, 3], 3]);
});

test('a message that is deleted while the thread is loading doesn’t reappear', async () => {
  const app = start({ getMessages: () => later(5, { data: page([1, 2], 2) }) });
  await app.send(threads.getThreadMessages(7));
  await app.send(threads.getThreadMessages(7), deleteMessage(2));
  expect(app.messenger().messages.thread[7]).toEqual({ messages: [1], total: 1 });
});

test('if a new message can’t be loaded alone, its thread is reloaded', async () => {
  const app = start({ getMessage: () => ({ status: 500 }), getMessages: () => ({ data: page([1, 2], 2) }) });
  await app.send(addNewMessage(7, message(1)));
  await app.send(receiveNewMessage({ type: 'msg.new', threadID: 7, messageID: 2, sender: { id: 11 } }));
  expect(app.list()).toEqual([1, 2]);
});

test.each([
  ['after', 8, 1],
  ['before', 1, 8],
])('an older page that arrives %s the thread is reloaded leaves no gap', async (_when, older, newest) => {
  const app = start({
    getMessages: ({ start: from = 0, count }) =>
      later(from === 20 ? older : newest, { data: page(range(101 - from - count, 100 - from), 100) }),
  });
  await app.send(threads.getThreadMessages(7, 20));
  await app.send(threads.appendMessages(7), threads.getThreadMessages(7, 10));
  expect(app.list()).toEqual(range(91, 100));
  await app.send(threads.appendMessages(7));
  expect(app.list()).toEqual(range(71, 100));
});

test('a damaged part of a message is left out, and a message without an id is dropped', async () => {
  const sent = [
    message(1, {
      reactions: [
        { id: 1, reaction: 'cheer' },
        { id: 2, reaction: 'cheer', user: user(11) },
      ] as any,
    }),
    message(2, { sender: null, attachment: {}, workoutInfo: {}, productInfo: { detail: null } } as any),
    { body: 'Without an id' },
    null,
  ];
  const app = start({ getMessages: () => ({ data: { messages: sent, total: 4 } }) });
  await app.send(threads.getThreadMessages(7));
  const { thread, message: stored, reaction } = app.messenger().messages;
  expect(thread[7].messages).toEqual([1, 2]);
  expect([stored[1].reactions, reaction]).toEqual([[2], { 2: { id: 2, reaction: 'cheer', user: 11 } }]);
  expect(stored[2]).toMatchObject({ body: 'Message 2', sender: undefined, attachment: undefined });
  expect(app.messenger().progress.loadMessagesProgress[7]).toBe(false);
});

test('a live message loads only its own thread', async () => {
  const app = start({
    getMessage: ({ messageID }) => ({ data: message(messageID) }),
    getThread: () => ({ data: { thread: { threadID: 7, lastSentTime: '2026-01-05T12:00:00' } } }),
    getThreads: () => ({ data: { threads: [{ threadID: 8, lastSentTime: '2026-01-05T11:00:00' }], total: 1 } }),
  });
  await app.send(threads.fetchThreadList());
  app.sent();
  await app.send(receiveNewMessage({ type: 'msg.new', threadID: 7, messageID: 2, sender: { id: 11 } }));
  expect(app.sent().map(([operation]) => operation)).not.toContain('getThreads');
  expect(app.messenger().threads.allThreadIds).toEqual([7, 8]);
});

test('a deleted thread differs from one that couldn’t be loaded', async () => {
  let code = 403;
  const app = start({ getMessages: () => ({ status: 403, data: { code } }) });
  await app.send(threads.getThreadMessages(7));
  expect(app.messenger().error).toMatchObject({ threadNotFoundError: { 7: true }, loadMessagesError: {} });
  code = 500;
  await app.send(threads.getThreadMessages(7));
  expect(app.messenger().error).toMatchObject({ threadNotFoundError: {}, loadMessagesError: { 7: true } });
  expect(app.messenger().progress.loadMessagesProgress[7]).toBe(false);
});

const messageEvent = (messageID: number, sender = 11) =>
  receiveNewMessage({ type: 'msg.new', threadID: 7, messageID, sender: { id: sender } });

test('messages from the socket are loaded in order, and once', async () => {
  const app = start({ getMessage: ({ messageID }) => later(messageID === 1 ? 8 : 1, { data: message(messageID) }) });
  await app.send(messageEvent(1), messageEvent(2), messageEvent(1));
  await app.send();
  expect(app.list()).toEqual([1, 2]);
  expect(app.sent().filter(([operation]) => operation === 'getMessage')).toHaveLength(2);
});

test('a message that is edited while it is loading shows the new text', async () => {
  let body = 'At eight';
  const app = start({ getMessage: () => later(5, { data: message(1, { body }) }) });
  const coming = app.send(messageEvent(1));
  await new Promise(setImmediate);
  body = 'At nine';
  await app.send(updateMessageData(1, { body }));
  await coming;
  expect(app.messenger().messages.message[1].body).toBe('At nine');
});

test.each([
  ['the socket is faster than the answer', 200],
  ['the answer gets lost', 500],
])('the user’s own messages appear once, from this and from another device, when %s', async (_when, status) => {
  const sentTime = dayjs.utc().format('YYYY-MM-DDTHH:mm:ss');
  const here = message(2, { body: 'On my way', sentTime });
  let messages = [message(1)];
  let isBroken = false;
  const app = start(
    {
      reply: () => {
        messages = [...messages, here];
        isBroken = status !== 200;
        app.send(messageEvent(2, 5));
        return later(5, { status, data: { messageID: 2 } });
      },
      // The check whether the message has arrived gets no response, either.
      getMessages: () => (isBroken ? { status: 500 } : { data: { messages, total: messages.length } }),
    },
    'trainer',
    { uploader: { queue: [] } as any },
  );
  await app.send(threads.getThreadMessages(7));
  await app.send(postTextMessage(7, 'On my way'));
  expect(app.list()).toHaveLength(2);
  isBroken = false;
  messages = [...messages, message(3, { body: 'Written at the desk', sentTime })];
  await app.send(messageEvent(3, 5));
  expect(app.list()).toEqual([1, 2, 3]);
});

test.each([
  ['fullClient', 5, undefined, ['getThread', 'createThread']],
  ['fullClient', 5, { threadID: 8, ccUsers: [user(5)] }, ['getThread', 'getThread', 'getMessages']],
  ['trainer', 11, undefined, ['getThread', 'createThread']],
] as const)('%s opens the thread with %s when the server knows %j', async (key, recipient, thread, operations) => {
  const app = start({ getThread: () => ({ data: { thread } }) }, key);
  await app.send(threads.openThreadByUserId(recipient));
  expect(app.sent().map(([operation]) => operation)).toEqual(operations);
});

test("a trainer in a client's account can begin a conversation with the client's main trainer", async () => {
  const { profile, settings } = people.fullClient;
  const session = { inProgress: false, userid: profile.id, type: OPEN_MODE.SWITCH_INTO };
  const app = start({}, 'trainer', { session, userSettings: { [profile.id]: { ...settings, trainerID: 3 } } });
  await app.send(threads.openThreadByUserId(3));
  expect(app.sent().map(([operation]) => operation)).toEqual(['getThread', 'createThread']);
});

test('without a connection a known thread opens, and an unknown one shows why it doesn’t', async () => {
  const app = start({ getThread: () => ({ status: 503 }) });
  const thread = { threadID: 8, threadType: 'mainThread', ccUsers: [{ id: 12 }] } as any;
  await app.send(saveThreadById(thread), threads.openThreadByUserId(12));
  await app.send(threads.openThreadByUserId(13));
  const [opened, dialogs] = [threads.openMessengerThread, showInfo].map(({ type }) =>
    app.seen.filter((action) => action.type === type),
  );
  expect([opened.map(({ payload }: any) => payload.threadId), dialogs.length]).toEqual([[8], 1]);
});

test('a thread doesn’t open after its user has opened another screen', async () => {
  const app = start({ getThread: () => later(8, { data: { thread: { threadID: 8 } } }) });
  const asking = app.send(threads.openThreadByUserId(12));
  app.open.push({ key: 'workout' });
  await asking;
  expect(app.seen.filter(threads.openMessengerThread.match)).toEqual([]);
});

test('a thread replaces another thread in front, but no other screen', async () => {
  const app = start();
  const ways = async (action: Action) => {
    app.seen.length = 0;
    await app.send(action);
    return app.seen.flatMap(({ type }) => /(NAVIGATE|REPLACE)_TO/.exec(type)?.[1] ?? []);
  };
  expect(await ways(threads.openMessengerThread(7))).toEqual(['NAVIGATE']);
  expect(await ways(threads.openMessengerThread(8))).toEqual(['REPLACE']);
  expect(await ways(threads.openGroup(9, 1))).toEqual(['REPLACE']);
  // A thread stays open while its camera contains a video that the user hasn't sent yet.
  const video = { id: {}, screen: threadKey(7), isOverScreens: false, isUnsaved: () => true };
  const forget = addForm({ ...video, ask: jest.fn(), onLeave: jest.fn() });
  expect(await ways(threads.openMessengerThread(8))).toEqual(['NAVIGATE']);
  forget();
  app.open.push({ key: 'Profile' });
  expect(await ways(threads.openMessengerThread(8))).toEqual(['NAVIGATE']);
});

test('only the last requested thread opens, and a new one is created once', async () => {
  const app = start({
    getThread: ({ recipients }) => ({ data: recipients?.[0] === 12 ? { thread: { threadID: 8 } } : {} }),
    createThread: () => later(8, { data: { threadsID: 9 } }),
  });
  const opened = () => app.seen.filter(threads.openMessengerThread.match).map(({ payload }) => payload.threadId);
  await app.send(threads.createNewThread([11]), threads.createNewThread([11]), threads.openThreadByUserId(12));
  expect(opened()).toEqual([8]);
  expect(app.sent().filter(([operation]) => operation === 'createThread')).toHaveLength(1);
});

test('the newest list of threads counts, and a reload keeps its length', async () => {
  const list = (count: number, from = 1) => range(from, from + count - 1).map((threadID) => ({ threadID }));
  const app = start({
    getThreads: ({ start: from, count }) =>
      later(count === 50 ? 8 : 1, { data: { threads: list(count, from + 1), total: 75 } }),
  });
  await app.send(threads.fetchThreadList(), threads.fetchThreadList(60));
  expect(app.messenger().threads.allThreadIds).toHaveLength(60);
  await app.send(threads.appendThreads(), threads.appendThreads());
  expect(app.messenger().threads.allThreadIds).toHaveLength(80);
  await app.send(threads.appendThreads(), threads.updateThreadList());
  const asked = app.sent().map(([, { start: from, count }]: any) => [from, count]);
  expect(asked).toEqual([
    [0, 50],
    [0, 60],
    [60, 20],
    [0, 80],
  ]);
});

test('marking a thread as unread shows a message if it fails, and in a client’s session if it succeeds', async () => {
  let answer: Answer = { status: 403 };
  const app = start({ setStatus: () => answer }, 'trainer', {
    session: { userid: 11, type: OPEN_MODE.SWITCH_INTO } as any,
  });
  await app.send(threads.setThreadStatus(7, 'unread'));
  expect(app.seen.filter(showInfo.match)).toHaveLength(1);
  expect(app.showDoneBlock).not.toHaveBeenCalled();
  answer = { data: {} };
  await app.send(threads.setThreadStatus(7, 'unread'));
  expect(app.seen.filter(showInfo.match)).toHaveLength(1);
  expect(app.showDoneBlock).toHaveBeenCalledTimes(1);
});

test('the list of threads is updated when a message is edited or deleted, also by others', async () => {
  const app = start();
  await app.send(updateMessageData(9, { linkInfo: undefined }), deleteMessage('unsent'));
  expect(app.sent()).toEqual([]);
  for (const change of [updateMessageData(9, { body: 'At nine' }), deleteMessage(9)]) {
    await app.send(change);
    expect(app.sent().map(([operation]) => operation)).toEqual(['getThreads']);
  }
});

test.each([
  [{ count: 0 }, [[0]]],
  [{ count: -1 }, []],
  [{}, []],
])('unread messages are counted, and %j changes the app’s icon only if the count is known', async (all, badge) => {
  const counts: Record<string, object> = { normal: { count: 2, unread: true }, userGroup: {}, all };
  const app = start({ getUnreadCount: ({ kind }) => ({ data: counts[kind] }) });
  await app.send(threads.getThreadsUnread());
  expect(app.messenger().threads.totalThreadsUnreadCount).toEqual({ count: 2, unread: true });
  expect(app.setBadgeCount.mock.calls).toEqual(badge);
});

test('a message that is edited or gets a reaction while its thread is loading doesn’t change back', async () => {
  let messages = [message(1), message(2)];
  const app = start({
    getMessages: () => later(messages[1].body === 'Message 2' ? 50 : 1, { data: { messages, total: 2 } }),
    editMessage: () => {
      messages = [message(1), message(2, { body: 'New' })];
      return { data: {} };
    },
  });
  await app.send(threads.getThreadMessages(7));
  await app.send(threads.getThreadMessages(7), edit(7, 2, 'New'));
  expect(app.messenger().messages.message[2].body).toBe('New');
});

test('a thread that is read while the list is loading stays read', async () => {
  let totalUnreadMessages = 3;
  const thread = () => ({ threadID: 7, totalUnreadMessages });
  const app = start({
    getThreads: () => later(50, { data: { threads: [thread()], total: 1 } }),
    getThread: () => ({ data: { thread: thread() } }),
    setLastVisitedTime: () => {
      totalUnreadMessages = 0;
      return { data: {} };
    },
  });
  await app.send(threads.fetchThreadList());
  totalUnreadMessages = 3;
  await app.send(threads.fetchThreadList(), threads.markThreadRead(7));
  expect(app.messenger().threads.threads[7].totalUnreadMessages).toBe(0);
});

test('a sent message doesn’t repeat the load of its thread, and many reactions repeat it only twice', async () => {
  const app = start({
    getMessages: () => later(20, { data: { messages: [message(1)], total: 1 } }),
    reply: () => ({ data: { messageID: 9 } }),
  });
  const countLoads = () => app.sent().filter(([operation]) => operation === 'getMessages').length;
  await app.send(threads.getThreadMessages(7), postTextMessage(7, 'At eight'));
  expect(countLoads()).toBe(1);
  const reactions = range(1, 9).map((id) => addReaction(1, { id, reaction: 'cheer', user: 5 }));
  await app.send(threads.getThreadMessages(7), ...reactions);
  expect(countLoads()).toBe(3);
});
