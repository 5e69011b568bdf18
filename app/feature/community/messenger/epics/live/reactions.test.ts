import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of, throwError, timer } from 'rxjs';
import { mergeMap } from 'rxjs/operators';
import { people, stateOf } from '@/common/testing/people';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addNewMessage } from '@/feature/community/messenger/actions/messageStore';
import { reactToMessage } from '@/feature/community/messenger/actions/reactions';
import { addMessageReaction } from '@/feature/community/messenger/actions/socket';
import { reactionEpics } from '@/feature/community/messenger/epics/live/reactions';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { formatReactions } from '@/feature/community/messenger/selectors/messages';
import { message } from '@/feature/community/messenger/testing/messages';

const MINE = people.trainer.profile.id;
const OTHER = 11;

/** A message in the store, and a server that takes a moment. */
const start = () => {
  const sent: unknown[][] = [];
  const server = { isDown: false };
  const answer = (operation: string) =>
    jest.fn((...args: unknown[]) => {
      sent.push([operation, ...args]);
      const reactionID = 100 + sent.length;
      return timer(2).pipe(mergeMap(() => (server.isDown ? throwError(() => new Error()) : of({ reactionID }))));
    });
  const services = servicesWith({
    messengerService: { messageReact: answer('give'), deleteReaction: answer('take') } as any,
  });
  const middleware = createEpicMiddleware(services);
  const { messengerV4: _, ...others } = stateOf('trainer');
  const store = createStore(
    combineReducers({
      ...Object.fromEntries(Object.entries(others).map(([name, slice]) => [name, () => slice])),
      messengerV4: messengerReducer,
    }) as any,
    applyMiddleware(middleware),
  );
  middleware.run(reactionEpics);
  store.dispatch(addNewMessage(7, message(1)));
  return {
    server,
    sent: () => sent.splice(0),
    shown: () => (formatReactions(1)(store.getState() as any) ?? []).map(({ type, users }) => [type, ...users]),
    send: async (...actions: Parameters<typeof store.dispatch>[0][]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 10));
    },
  };
};

test('a reaction shows once the server has it, and the same choice takes only that one back', async () => {
  const app = start();
  await app.send(reactToMessage(1, 'cheer'), reactToMessage(1, 'cheer'), reactToMessage(1, 'thumbsUp'));
  expect(app.sent()).toEqual([
    ['give', 1, 'cheer'],
    ['give', 1, 'thumbsUp'],
  ]);
  expect(app.shown()).toEqual([
    ['cheer', MINE],
    ['thumbsUp', MINE],
  ]);
  app.server.isDown = true;
  await app.send(reactToMessage(1, 'cheer'), reactToMessage(1, 'confetti'));
  expect(app.shown()).toHaveLength(2);
  app.server.isDown = false;
  app.sent();
  await app.send(reactToMessage(1, 'cheer'), reactToMessage(1, 'cheer'));
  expect(app.sent()).toEqual([['take', 101]]);
  expect(app.shown()).toEqual([['thumbsUp', MINE]]);
});

test('others’ reactions come over the socket, and the user’s own don’t come twice', async () => {
  const app = start();
  const event = (reactionID: number, user?: number, messageID = 1) =>
    addMessageReaction({
      type: 'msg.reaction',
      messageID,
      reactionID,
      reaction: 'taunts',
      ...(user && { user: { id: user } }),
    });
  await app.send(event(50, OTHER), event(51, MINE), event(52), event(53, OTHER, 99));
  expect(app.shown()).toEqual([['taunts', OTHER]]);
  await app.send(reactToMessage(1, 'taunts'));
  expect([app.sent(), app.shown()]).toEqual([[['give', 1, 'taunts']], [['taunts', OTHER, MINE]]]);
});
