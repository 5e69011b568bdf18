import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  deleteCommentsToBeSent,
  getComments,
  reactOnComment,
  retrySendComment,
  sendComment,
  sendQuickLikeComment,
} from '@/feature/community/comments/actions';
import { commentsEpics } from '@/feature/community/comments/epics';
import { createCommentDataKey } from '@/feature/community/comments/keys';
import { commentsV4Reducer } from '@/feature/community/comments/reducer';
import {
  getCommentById,
  getCommentsList,
  getLoadCommentsError,
  getNumberOfComments,
  isQuickLiked,
  isSendCommentSucceeded,
} from '@/feature/community/comments/selectors';
import { CommentsService } from '@/feature/community/comments/service';
import { PhotoService } from '@/feature/progress/photos/service';
import { network } from '@/platform/network/network';

type Answer = { status?: number; data?: unknown };

const start = (answer: (path: string, body: any) => Answer | Promise<Answer>) => {
  const sent = fakeServer(({ url, body }) => answer(url.replace(/.*test\//, ''), body));
  /** The open routes. A test removes the route of the comments when the user leaves them. */
  const open = [{ key: createCommentDataKey(42, 'bodyStats') }];
  const seen: Action[] = [];
  const server = new RequestService('https://api.test');
  const state = stateOf('trainer', {
    workout: { data: { byId: { 42: [{ status: 'scheduled', workoutID: 7, date: '2024-03-05' }] } } },
    cardio: { cardioById: {} },
  } as any);
  const slices = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(
    servicesWith({
      NavigationService: { selectors: { getSnapshot: () => ({ routes: open }) } } as any,
      commentService: new CommentsService(server),
      PhotoService: new PhotoService(server),
      User,
    }),
  );
  const store = createStore(
    combineReducers({
      ...slices,
      commentsV4: commentsV4Reducer,
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(commentsEpics);
  return {
    open,
    messages: () => seen.flatMap((action) => (showInfo.match(action) ? [action.payload.message] : [])),
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
    paths: () => sent.map(({ url }) => url.replace(/.*comment\//, '')),
    added: () => sent.filter(({ url }) => url.endsWith('comment/add')).map(({ body }: any) => body),
    state: () => store.getState() as unknown as RootState,
  };
};

const comment = (commentID: number, comments: string) => ({
  ...{ commentID, comments, created: '2024-03-05T10:00:00', reactions: null },
  user: { id: 11, firstName: 'Clara' },
});

test('an item gets one like, unless the server refuses it', async () => {
  let isRefusing = true;
  const app = start((path) => {
    // The server leaves out the list of an item without comments.
    if (path.includes('getList')) return { data: {} };
    return isRefusing ? { status: 500 } : { data: { commentID: 5 } };
  });
  const like = { type: 'dailyWorkout', attachTo: 9, attachToUser: 11 };
  await app.send(sendQuickLikeComment(like));
  expect(isQuickLiked(like)(app.state())).toBe(false);
  isRefusing = false;
  await app.send(sendQuickLikeComment(like), sendQuickLikeComment(like));
  await app.send(sendQuickLikeComment(like));
  expect(app.added()).toHaveLength(2);
  expect(isQuickLiked(like)(app.state())).toBe(true);
});

test.each([
  ['the day’s first photo', '2024-03-05 08:00:00', 32],
  ['the photo itself', undefined, 9],
])('a like for photos goes to %s', async (_, photoDate, attachTo) => {
  const app = start((path) => {
    if (path.includes('comment/getList')) return { data: { comments: [] } };
    return { data: { commentID: 5, photos: [{ date: '2024-03-05', side: 32, back: 33 }] } };
  });
  await app.send(sendQuickLikeComment({ type: 'progressPhoto', attachTo: 9, attachToUser: 11, photoDate }));
  expect(app.added()).toEqual([expect.objectContaining({ attachTo, comments: '👍' })]);
});

test('an older list doesn’t replace a newer one, and unsent comments stay', async () => {
  const lists = [
    new Promise<Answer>((resolve) => setTimeout(() => resolve({ data: { comments: [comment(1, 'a')] } }), 10)),
    { data: { comments: [comment(1, 'a'), null, comment(2, 'b')] } },
  ];
  const app = start((path) => (path.includes('getList') ? (lists.shift() as Answer) : { status: 500 }));
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  // A future workout has the same id. It must not delay comments on the body stats.
  await app.send(sendComment('mine', item));
  await app.send(getComments(item), getComments(item));
  const texts = getCommentsList('bodyStats', 42)(app.state()).map((id) => getCommentById(id)(app.state())?.comments);
  expect(texts).toEqual(['a', 'b', 'mine']);
  expect(app.added()).toHaveLength(1);
});

test('a comment that is sent while the list is loading stays in the list', async () => {
  const late = new Promise<Answer>((resolve) => {
    setTimeout(() => resolve({ data: { comments: [comment(1, 'a')] } }), 10);
  });
  const app = start((path) => (path.includes('getList') ? late : { data: { commentID: 2 } }));
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  await app.send(getComments(item), sendComment('mine', item));
  expect(getCommentsList(item.type, item.attachTo)(app.state())).toEqual([1, 2]);
  // A comment that the next response lacks is removed.
  await app.send(getComments(item));
  expect(getCommentsList(item.type, item.attachTo)(app.state())).toEqual([1]);
});

test('a failed comment shows a message only if the user has left the comments', async () => {
  const app = start(() => ({ status: 500 }));
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  await app.send(sendComment('read here', item));
  app.open.pop();
  await app.send(sendComment('left behind', item));
  expect(app.messages()).toEqual(['There is no confirmation that your comment was sent: “left behind”']);
});

test('a comment whose response got lost isn’t marked as failed once the list contains it', async () => {
  const arrived: unknown[] = [];
  const created = new Date().toISOString().slice(0, 19);
  const app = start((path) => {
    if (path.includes('getList')) return { data: { comments: arrived } };
    return { status: 500 };
  });
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  await app.send(sendComment('mine', item), sendComment('mine', item));
  arrived.push({ ...comment(7, 'mine'), created, user: { id: User.id(app.state(), true) } });
  await app.send(getComments(item));
  // Two comments were written, and one of them has arrived.
  const [first, second, ...others] = getCommentsList('bodyStats', 42)(app.state());
  expect([first, others]).toEqual([7, []]);
  expect(app.state().commentsV4.error.sendCommentError).toEqual({ [second]: true });
});

test('the first comment on an item can be sent again, although the server leaves out the empty list', async () => {
  let isDown = true;
  const app = start((path) => {
    if (path.includes('getList')) return { data: {} };
    return isDown ? { status: 500 } : { data: { commentID: 5 } };
  });
  await app.send(sendComment('mine', { type: 'bodyStats', attachTo: 42, attachToUser: 11 }));
  isDown = false;
  const listed = () => getCommentsList('bodyStats', 42)(app.state());
  await app.send(retrySendComment(String(listed()[0])));
  expect(listed()).toEqual([5]);
});

test('a reaction whose response got lost is removed by the next press, not added twice', async () => {
  const app = start((path) => {
    if (!path.includes('getList')) return { status: 500 };
    const reactions = [{ user: { id: User.id(app.state(), true) }, reaction: 'cheer' }];
    return { data: { comments: [{ ...comment(7, 'a'), reactions }] } };
  });
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  await app.send(reactOnComment('cheer', 7, item));
  await app.send(reactOnComment('cheer', 7, item));
  expect(app.paths().filter((path) => path.endsWith('Reaction'))).toEqual(['addReaction', 'deleteReaction']);
});

test('without a connection a press on a reaction shows a message', async () => {
  const app = start(() => ({ data: { comments: [] } }));
  const fetch = jest.spyOn(network, 'isConnected').mockReturnValue(false);
  await app.send(reactOnComment('cheer', 7, { type: 'bodyStats', attachTo: 42, attachToUser: 11 }));
  fetch.mockRestore();
  expect([app.paths(), app.messages()]).toEqual([[], ['Please check your internet connection']]);
});

test('a comment on a planned workout waits for its results only if this phone saves them', async () => {
  const app = start(() => ({ data: { commentID: 5 } }));
  const own = User.id(app.state());
  await app.send(sendComment('for me', { type: 'dailyWorkout', attachTo: 42, attachToUser: own }));
  expect(getNumberOfComments(42)(app.state())).toBe(1);
  await app.send(sendComment('for Clara', { type: 'dailyWorkout', attachTo: 42, attachToUser: 11 }));
  expect(app.added().map(({ comments }) => comments)).toEqual(['for Clara']);
  // The other comment isn't on the server yet, so nobody can react to it.
  const all = getCommentsList('dailyWorkout', 42)(app.state());
  expect(all.map((id) => isSendCommentSucceeded(id)(app.state()))).toEqual([true, false]);
  await app.send(deleteCommentsToBeSent(42));
  expect(getNumberOfComments(42)(app.state())).toBe(1);
});

test('known comments stay without a response, and are removed if their item was deleted', async () => {
  let answer: Answer = { status: 500 };
  const app = start(() => answer);
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  const failure = () => getLoadCommentsError(item.type, item.attachTo)(app.state())?.status;
  await app.send(getComments(item));
  expect(failure()).toBe('error');
  answer = { data: { comments: [comment(1, 'a')] } };
  await app.send(getComments(item));
  answer = { status: 500 };
  await app.send(inPlace(getComments(item)));
  expect([failure(), getCommentsList(item.type, item.attachTo)(app.state())]).toEqual([undefined, [1]]);
  answer = { status: 404 };
  await app.send(inPlace(getComments(item)));
  expect(failure()).toBe('error');
});

test('a reaction stays if an older list arrives afterwards', async () => {
  const older = later<Answer>();
  const reactions = [{ user: { id: 5, firstName: 'Tara' }, reaction: 'cheer' }];
  const before = { data: { comments: [comment(7, 'a')] } };
  const lists = [before, older.promise, { data: { comments: [{ ...comment(7, 'a'), reactions }] } }];
  const app = start((path) => (path.includes('getList') ? (lists.shift() ?? before) : { data: {} }));
  const item = { type: 'bodyStats', attachTo: 42, attachToUser: 11 };
  await app.send(getComments(item));
  await app.send(getComments(item), reactOnComment('cheer', 7, item));
  older.give(before);
  await app.send();
  expect(getCommentById(7)(app.state())?.reactions).toEqual([{ user: 5, reaction: 'cheer' }]);
});
