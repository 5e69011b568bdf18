/*
 * Tests how a new message behaves when answers are slow, fail or arrive after the user has moved
 * on. `start` combines the compose, thread and media epics with a scripted server and a fake list
 * of open screens. A test selects clients, sends actions and may change the screens before it
 * releases a held answer. Then it reads the compose state and the recorded actions. `moves()`
 * empties that record, so `messages()`, `listed()` and `queued()` have to be read before it.
 */
import { closeScreen, navigateBack, navigateTo, replaceTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { later } from '@/core/server/testing/fakeServer';
import { combineEpics } from '@/core/store/epics';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import * as compose from '@/feature/community/messenger/actions/compose';
import { updateThreadList } from '@/feature/community/messenger/actions/threads';
import { composeEpics } from '@/feature/community/messenger/epics/compose/compose';
import { addMediaEpics } from '@/feature/community/messenger/epics/media/add';
import { openThreadEpics } from '@/feature/community/messenger/epics/threads/open';
import { hasUnsentMessage } from '@/feature/community/messenger/selectors/compose';
import { type Answer, startMessenger } from '@/feature/community/messenger/testing/startMessenger';
import { MessageSendType, type ProductInfo } from '@/feature/community/messenger/types';

/** Starts the messenger for a trainer who writes a new message. `answer` decides when and how the server responds. */
const start = (answer: Parameters<typeof startMessenger>[0]['answer']) => {
  // The open screens from back to front. The fake selectors read this array on each call, so a
  // test moves the user by changing it in place. The name of a screen is also its key.
  const open: string[] = [RouteNames.NewMessageCompose];
  const selectors = {
    currentScreenName: () => open.at(-1),
    currentScreenKey: () => open.at(-1),
    currentScreenParams: () => undefined,
    getSnapshot: () => ({ routes: open.map((name) => ({ name, key: name })) }),
    isScreenInRoutes: (name: string) => () => open.includes(name),
  };
  const showSentBlock = jest.fn();
  const { seen, send, state } = startMessenger({
    epic: combineEpics(composeEpics, openThreadEpics, addMediaEpics),
    answer,
    services: { InfoBlock: { showSentBlock } as any, NavigationService: { selectors: selectors as any } },
  });
  return {
    open,
    showSentBlock,
    send,
    // Adds to the clients that are already selected, then searches for their thread. They all have
    // the same name, so messages call them 'Ann Lee'.
    choose: (...ids: number[]) =>
      send(
        ...ids.map((id) => compose.addSelectedClient({ id, firstName: 'Ann', lastName: 'Lee' })),
        compose.getThreadByRecipients(),
      ),
    state: () => state().messengerV4.newMessageCompose,
    drafts: () => state().messengerV4.drafts,
    hasUnsent: () => hasUnsentMessage(state()),
    listed: () => seen.filter(updateThreadList.match).length,
    queued: () => seen.filter(addFile.match).length,
    messages: () => seen.filter(showInfo.match).map(({ payload }) => payload.message),
    // `splice(0)` takes the recorded actions out, so a second call returns only later moves.
    // Actions that aren't navigation become an empty list, which `flatMap` drops.
    moves: () =>
      seen.splice(0).flatMap(({ type, payload }) => {
        if (type === navigateBack.type) return ['back'];
        if (type === closeScreen.type) return [`${payload.key} closes`];
        if (type === navigateTo.type) return [`${payload.params.threadId} above it`];
        return type === replaceTo.type ? [`${payload.params.threadId} in its place`] : [];
      }),
  };
};

test('a message never goes to the thread of recipients who are no longer selected', async () => {
  const ofFirst = later<Answer>();
  // The answer for client 1 is held back, client 2 gets thread 22 (20 + 2), and a search with
  // several recipients fails.
  const app = start((operation, { recipients }) => {
    if (operation !== 'getThread') return { data: {} };
    if (recipients.length > 1) return { status: 500 };
    return recipients[0] === 1 ? ofFirst.promise : { data: { thread: { threadID: 20 + recipients[0] } } };
  });
  await app.choose(1);
  await app.send(
    compose.deleteSelectedClient(1),
    compose.addSelectedClient({ id: 2 }),
    compose.getThreadByRecipients(),
  );
  // Thread 21 arrives after the search for client 2 has replaced the first one. `switchMap` has
  // unsubscribed from that one by then, so 22 stays selected.
  ofFirst.give({ data: { thread: { threadID: 21 } } });
  await app.send();
  expect(app.state()).toMatchObject({ selectedThreadId: 22, findThreadProgress: false });

  // With the type Group, clients 2 and 3 would share a thread, so a search is made, and it fails
  // with status 500. It must still end the progress, and 22 must be gone because it belongs to
  // client 2 alone.
  await app.send(compose.updateSendType(MessageSendType.Group));
  await app.choose(3);
  expect(app.state()).toMatchObject({ findThreadProgress: false });
  expect(app.state().selectedThreadId).toBeUndefined();
});

const text = compose.postTextMessageCompose(undefined, 'Hello');

test.each([
  ['the compose screen is in front', [RouteNames.NewMessageCompose], ['31 in its place']],
  ['another screen is in front of it', [RouteNames.NewMessageCompose, RouteNames.Profile], []],
])('a response opens the thread only if the screen for new messages is in front: %s', async (_case, open, moves) => {
  const app = start((operation) => ({ data: operation === 'sendMessage' ? { threadIDs: [31] } : {} }));
  await app.choose(1);
  app.open.splice(0, 1, ...open);
  await app.send(text);
  expect(app.moves()).toEqual(moves);
  // The message was sent in both cases, so the recipients are cleared even if no thread is opened.
  expect(app.state().selectedClients).toEqual([]);
});

test('if only one recipient of a group is left, the message starts a conversation with them alone', async () => {
  const types: string[] = [];
  const app = start((operation, { conversationType }) => {
    if (operation === 'sendMessage') types.push(conversationType);
    return { data: operation === 'sendMessage' ? { threadIDs: [31] } : {} };
  });
  await app.choose(1, 2);
  // The type Group is still set when client 2 is removed, so the number of recipients has to count
  // at the time of sending.
  await app.send(compose.updateSendType(MessageSendType.Group), compose.deleteSelectedClient(2), text);
  expect(types).toEqual([MessageSendType.Single]);
});

test("a failure after the screen was closed shows a message, and doesn't change the next new message", async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'sendMassMessage' ? answer.promise : { data: {} }));
  await app.choose(1, 2);
  await app.send(text);
  // Stands for closing the screen while the request is still running. Client 3 then belongs to a
  // different message.
  await app.send(compose.clearMessageComposeState());
  await app.choose(3);
  answer.give({ status: 500 });
  await app.send();
  // Names the recipients at the time of sending, clients 1 and 2: the first by name, the rest as a
  // count.
  expect(app.messages()).toEqual(['There is no confirmation that your message to Ann Lee and 1 more was sent.']);
  expect(app.moves()).toEqual([]);
  expect(app.state()).toMatchObject({ selectedClients: [{ id: 3 }] });
  expect(app.state().sending).toBeUndefined();
});

test('a message to several clients appears in the list, also if the user returned there before it was sent', async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'sendMassMessage' ? answer.promise : { data: {} }));
  await app.choose(1, 2);
  await app.send(text, compose.clearMessageComposeState());
  // The list isn't updated before the server has answered, and clearing the compose state doesn't
  // cancel the request.
  expect(app.listed()).toBe(0);
  answer.give({ data: {} });
  await app.send();
  expect(app.listed()).toBe(1);
});

test("a message that may have arrived isn't posted again in a thread that was found since", async () => {
  const app = start((operation) => (operation === 'sendMessage' ? { status: 500 } : { data: {} }));
  await app.choose(1);
  await app.send(text);
  expect(app.state().sending).toBe('failed');
  // After a status 500 the message may still have reached the client. So the same text with thread
  // 22 opens no thread, and client 1 stays selected.
  await app.send(compose.postTextMessageCompose(22, 'Hello'));
  expect(app.moves()).toEqual([]);
  expect(app.state()).toMatchObject({ selectedClients: [{ id: 1 }] });
});

test('an unsent text is kept after an offer was sent: as the thread’s draft, or with its recipients', async () => {
  const app = start((operation) => ({ data: operation === 'sendMessage' ? { threadIDs: [31] } : {} }));
  const offerTo = async (clients: number[], threadId?: number) => {
    await app.choose(...clients);
    const offer = compose.postProductMessageCompose(threadId, 'For you', { planID: 5 } as ProductInfo);
    await app.send(compose.changeComposeText('See you, [First name]'), offer);
  };
  await offerTo([1]);
  await offerTo([1], 22);
  // Both offers had one recipient, so the placeholder could be filled in with Ann. Thread 31 is
  // the one that the server returned for the first offer, and 22 was passed in.
  expect(app.drafts()).toEqual({ 31: { text: 'See you, Ann' }, 22: { text: 'See you, Ann' } });
  expect(app.showSentBlock).not.toHaveBeenCalled();
  await offerTo([1, 2]);
  // The screen hasn't changed, so only this message shows that the offer was sent.
  expect(app.showSentBlock).toHaveBeenCalledTimes(1);
  // With two recipients there is no single name to fill in, so the placeholder stays, together
  // with the selection.
  expect(app.state()).toMatchObject({ text: 'See you, [First name]', selectedClients: [{ id: 1 }, { id: 2 }] });
  expect(app.state().sending).toBeUndefined();
});

test("an offer that fails or is still being sent doesn't change the status of the text", async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'sendMassMessage' ? answer.promise : { data: {} }));
  await app.choose(1, 2);
  const offer = compose.postProductMessageCompose(undefined, 'For you', { planID: 5 } as ProductInfo);
  await app.send(compose.changeComposeText('See you'), offer);
  // The text would be lost if the user closed the screen now.
  expect(app.hasUnsent()).toBe(true);
  answer.give({ status: 500 });
  await app.send();
  expect(app.messages()).toEqual(['There is no confirmation that your message to Ann Lee and 1 more was sent.']);
  expect(app.state().sending).toBeUndefined();
  await app.send(text);
  expect(app.state().sending).toBe('failed');
});

const mediaData = { fileType: 'image/png', fileName: 'a.png', uri: 'a', width: 1, height: 1 };
const photo = compose.addFileMessageCompose({ mediaData, comment: '', type: 'photo' });

test('a user who opens another conversation while a photo is waiting for its thread stays there', async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'createThread' ? answer.promise : { data: {} }));
  await app.choose(1);
  app.open.push(RouteNames.CommentFileScreen);
  await app.send(photo);
  // The preview is still among the open screens, only no longer in front. So the photo is still
  // wanted, but the new thread must not cover the conversation that the user has opened.
  app.open.push(RouteNames.MessengerThreadV4);
  answer.give({ data: { threadsID: 31 } });
  await app.send();
  expect([app.queued(), app.state().selectedClients]).toEqual([1, []]);
  expect(app.moves()).toEqual(['CommentFileScreen closes']);
});

test("a photo isn't sent if the user has left its preview", async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'createThread' ? answer.promise : { data: {} }));
  await app.choose(1);
  app.open.push(RouteNames.CommentFileScreen);
  await app.send(photo);
  // Removes the preview from the open screens, so the answer with thread 31 comes too late: the
  // photo isn't queued, and client 1 stays selected.
  app.open.pop();
  answer.give({ data: { threadsID: 31 } });
  await app.send();
  expect(app.moves()).toEqual([]);
  expect(app.state()).toMatchObject({ selectedClients: [{ id: 1 }] });
});
