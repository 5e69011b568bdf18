/*
 * Tests the compose epics together with the thread-opening epics and the real messenger reducer,
 * against a fake server. `start` builds a store whose log records actions, and gives each test
 * helpers to dispatch, wait and inspect. The tests hold back an answer, change the selection or
 * the open screens meanwhile, and then check that the late answer does no harm. Screens are a
 * plain array, so no real navigation takes place.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { navigateBack, navigateTo, replaceTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as compose from '@/feature/messenger/actions/compose';
import { composeEpics } from '@/feature/messenger/epics/compose/compose';
import { openThreadEpics } from '@/feature/messenger/epics/threads/open';
import { messengerReducer } from '@/feature/messenger/reducer/messengerV4';
import { MessengerService } from '@/feature/messenger/service';
import { MessageSendType } from '@/feature/messenger/types';

type Answer = { status?: number; data?: unknown };

/** A trainer who composes a message, against a server that answers when the test says so. */
const start = (answer: (operation: string, body: any) => Answer | Promise<Answer>) => {
  // The last path segment names the operation: `messenger/getThread` gives `getThread`.
  const operationOf = (url: string) => url.split('/').at(-1) ?? '';
  const sent = fakeServer(({ url, body }) => answer(operationOf(url), body));
  // The last entry is the screen in front. Tests must change this array in place, since the
  // selectors below hold on to it.
  const open: string[] = [RouteNames.NewMessageCompose];
  const services = servicesWith({
    messengerService: new MessengerService(new RequestService('https://api.test')),
    NavigationService: {
      selectors: {
        // Looked up at each call, so an epic sees the screens as they are when the answer arrives.
        currentScreenName: () => open.at(-1),
        isScreenInRoutes: (name: string) => () => open.includes(name),
      } as any,
    },
    QlUsage: {} as any,
    RouteNames,
    User: {} as any,
    userGroupService: {} as any,
  });
  const seen: Action[] = [];
  // A reducer used as a recorder: it notes the action and returns its slice untouched. The slice
  // defaults to null because `combineReducers` rejects undefined.
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf('trainer');
  // `combineReducers` keeps only slices that have a reducer, so each slice of the prepared state
  // gets one that returns it as it is. The real messenger reducer is spread in later and replaces
  // its stand-still namesake.
  const others = Object.fromEntries(Object.keys(state).map((name) => [name, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, messengerV4: messengerReducer, log }) as any,
    state as any,
    applyMiddleware(middleware),
  );
  // The epics start after the store exists and before a test can dispatch, so they miss none of
  // its actions.
  middleware.run(combineEpics(composeEpics, openThreadEpics));
  // A short real delay lets promises and epics run on. An answer held by `later` stays pending
  // through it.
  const settle = () => new Promise((resolve) => setTimeout(resolve, 15));
  const send = async (...actions: Action[]) => {
    for (const action of actions) store.dispatch(action);
    await settle();
  };
  return {
    open,
    send,
    settle,
    // Adds everyone first and looks up the thread once: `choose(1, 2)` dispatches three actions.
    // All get the same name, which the failure text relies on.
    choose: (...ids: number[]) =>
      send(
        ...ids.map((id) => compose.addSelectedClient({ id, firstName: 'Ann', lastName: 'Lee' })),
        compose.getThreadByRecipients(),
      ),
    state: () => (store.getState() as RootState).messengerV4.newMessageCompose,
    told: () => seen.filter(showInfo.match).map(({ payload }) => payload.message),
    // Empties the log while reading it, so a second call reports only newer moves. `told` reads
    // the same log and must therefore be called before this.
    moves: () =>
      seen.splice(0).flatMap(({ type, payload }) => {
        if (type === navigateBack.type) return ['back'];
        if (type === navigateTo.type) return [`${payload.params.threadId} above it`];
        return type === replaceTo.type ? [`${payload.params.threadId} in its place`] : [];
      }),
    requests: () => sent.map(({ url, body }) => [operationOf(url), body.recipients]),
  };
};

// The lookup for client 1 is held back while client 1 is swapped for client 2. Client 2's thread
// is 20 + 2 = 22, and the late 21 must not replace it.
test('the thread of those who were chosen before is never written to', async () => {
  const ofFirst = later<Answer>();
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
  // The answer for the client who is no longer selected arrives last.
  ofFirst.give({ data: { thread: { threadID: 21 } } });
  await app.settle();
  expect(app.state()).toMatchObject({ selectedThreadId: 22, findThreadProgress: false });

  // Adding client 3 makes two recipients, for whom the server answers 500. The search must end,
  // and thread 22 must not remain selected for the pair.
  await app.send(compose.updateSendType(MessageSendType.Group));
  await app.choose(3);
  expect(app.state()).toMatchObject({ findThreadProgress: false });
  expect(app.state().selectedThreadId).toBeUndefined();
});

const text = compose.postTextMessageCompose(undefined, 'Hello');

// Each row holds the case name, the screens open when the answer comes, and the expected moves.
// Only the name goes into the test title.
test.each([
  ['the compose screen is in front', [RouteNames.NewMessageCompose], ['31 in its place']],
  ['another screen lies above it', [RouteNames.NewMessageCompose, RouteNames.Profile], []],
  ['an offer was sent from elsewhere', [RouteNames.Profile], ['31 above it']],
])('an answer that comes while %s', async (_case, open, moves) => {
  const app = start((operation) => ({ data: operation === 'sendMessage' ? { threadIDs: [31] } : {} }));
  await app.choose(1);
  // Swaps the single entry that `start` put there for the row's screens, keeping the array itself.
  app.open.splice(0, 1, ...open);
  await app.send(text);
  expect(app.moves()).toEqual(moves);
  // The selection is emptied in all three cases, even where no navigation follows.
  expect(app.state().selectedClients).toEqual([]);
});

// Two clients are written to, the state is cleared, and client 3 is chosen before the first send
// fails.
test('a failure after the screen was closed is told, and leaves alone whoever is written to by then', async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'sendMassMessage' ? answer.promise : { data: {} }));
  await app.choose(1, 2);
  await app.send(text);
  await app.send(compose.clearMessageComposeState());
  await app.choose(3);
  // By now the store knows only client 3, so the epic has to remember whom the message was for.
  answer.give({ status: 500 });
  await app.settle();
  // Two recipients give the first name and 2 - 1 = 1 more. Asked before `moves`, which would empty
  // the log.
  expect(app.told()).toEqual(['Your message to Ann Lee and 1 more could not be sent.']);
  expect(app.moves()).toEqual([]);
  expect(app.state()).toMatchObject({ selectedClients: [{ id: 3 }] });
  expect(app.state().sending).toBeUndefined();
});

// The answer to `createThread` is withheld until the preview screen has been left.
test('a photo whose preview was left is not sent', async () => {
  const answer = later<Answer>();
  const app = start((operation) => (operation === 'createThread' ? answer.promise : { data: {} }));
  await app.choose(1);
  // Puts the preview in front, as it would be when the photo is sent from it.
  app.open.push(RouteNames.CommentFileScreen);
  const mediaData = { fileType: 'image/png', fileName: 'a.png', uri: 'a', width: 1, height: 1 };
  await app.send(compose.addFileMessageCompose({ mediaData, comment: '', type: 'photo' }));
  // Leaving comes before the answer; the other order would test an ordinary send.
  app.open.pop();
  answer.give({ data: { threadsID: 31 } });
  await app.settle();
  expect(app.moves()).toEqual([]);
  // Client 1 stays selected, whereas a completed send empties the selection.
  expect(app.state()).toMatchObject({ selectedClients: [{ id: 1 }] });
});
