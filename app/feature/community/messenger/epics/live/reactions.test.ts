import { people } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { addNewMessage } from '@/feature/community/messenger/actions/messageStore';
import { reactToMessage } from '@/feature/community/messenger/actions/reactions';
import { addMessageReaction } from '@/feature/community/messenger/actions/socket';
import { reactionEpics } from '@/feature/community/messenger/epics/live/reactions';
import { formatReactions } from '@/feature/community/messenger/selectors/messages';
import { message, user } from '@/feature/community/messenger/testing/messages';
import { startMessenger } from '@/feature/community/messenger/testing/startMessenger';
import type { MessengerMessage } from '@/feature/community/messenger/types';
import { network } from '@/platform/network/network';

const MINE = people.trainer.profile.id;
const OTHER = 11;

/** Starts with one stored message and a server that responds after a moment. Its responses can get lost. */
const start = () => {
  const server = { isDown: false, isLost: false };
  const given: MessengerMessage['reactions'] = [];
  const app = startMessenger({
    epic: reactionEpics,
    answer: async (operation, { reaction }) => {
      await new Promise((resolve) => setTimeout(resolve, 2));
      if (server.isDown) return { status: 406 };
      if (operation === 'getMessage') return { data: message(1, { reactions: given }) };
      const reactionID = 101 + given.length;
      if (operation === 'messageReact') given.push({ id: reactionID, reaction, user: user(MINE) });
      return server.isLost ? { status: 504 } : { data: { reactionID } };
    },
  });
  app.send(addNewMessage(7, message(1)));
  return {
    server,
    sent: () => app.sent().map(([operation, body]) => [operation, ...Object.values(body)]),
    messages: () => app.seen.flatMap((action) => (showInfo.match(action) ? [action.payload.message] : [])),
    shown: () => (formatReactions(1)(app.state()) ?? []).map(({ type, users }) => [type, ...users]),
    send: async (...actions: Parameters<typeof app.send>) => {
      await app.send(...actions);
      await app.send();
    },
  };
};

test('a reaction appears after the response, and the same press again removes only that one', async () => {
  const app = start();
  await app.send(reactToMessage(1, 'cheer'), reactToMessage(1, 'cheer'), reactToMessage(1, 'thumbsUp'));
  expect(app.sent()).toEqual([
    ['messageReact', 1, 'cheer'],
    ['messageReact', 1, 'thumbsUp'],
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
  expect(app.sent()).toEqual([['deleteReaction', 101]]);
  expect(app.shown()).toEqual([['thumbsUp', MINE]]);
  app.server.isLost = true;
  await app.send(reactToMessage(1, 'taunts'));
  expect(app.sent()).toEqual([
    ['messageReact', 1, 'taunts'],
    ['getMessage', 1],
  ]);
  expect(app.shown()).toContainEqual(['taunts', MINE]);
});

test('without a connection a press on a reaction shows a message', async () => {
  const app = start();
  const fetch = jest.spyOn(network, 'isConnected').mockReturnValue(false);
  await app.send(reactToMessage(1, 'cheer'));
  fetch.mockRestore();
  expect([app.sent(), app.messages()]).toEqual([[], ['Please check your internet connection']]);
});

test('reactions arrive over the socket, also from the user’s other devices, and none appears twice', async () => {
  const app = start();
  const event = (reactionID: number, user?: number, messageID = 1) =>
    addMessageReaction({
      type: 'msg.reaction',
      messageID,
      reactionID,
      reaction: 'taunts',
      ...(user && { user: { id: user } }),
    });
  await app.send(event(50, OTHER), event(52), event(53, OTHER, 99));
  expect(app.shown()).toEqual([['taunts', OTHER]]);
  // The server may report the reaction before its response, and again afterwards.
  await app.send(reactToMessage(1, 'taunts'), event(101, MINE));
  await app.send(event(101, MINE));
  expect([app.sent(), app.shown()]).toEqual([[['messageReact', 1, 'taunts']], [['taunts', OTHER, MINE]]]);
  await app.send(reactToMessage(1, 'taunts'));
  await app.send(event(102, MINE));
  expect(app.shown()).toEqual([['taunts', OTHER, MINE]]);
});
