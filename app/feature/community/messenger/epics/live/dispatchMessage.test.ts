import type { Action } from '@/core/store/action';
import { addNewMessage } from '@/feature/community/messenger/actions/messageStore';
import { dispatchMessage, MSG_TYPING, socketEvents } from '@/feature/community/messenger/epics/live/dispatchMessage';
import { messagesReducer } from '@/feature/community/messenger/reducer/messages';

const user = { id: 11, firstName: 'Clara' };

test.each<[event: Parameters<typeof dispatchMessage>[1], ...actions: object[]]>([
  [{ type: 'msg.new', messageID: 1 }],
  [{ type: 'msg.new', messageID: 1, threadID: 7 }, { type: 'WS_RECEIVE_NEW_MESSAGE' }],
  [{ type: 'msg.reaction', reactionID: 2, user }],
  [{ type: 'msg.reaction', messageID: 1, reactionID: 2, user }, { type: 'WS_EDIT_THREAD_MESSAGE' }],
  [
    { type: 'msg.deleteReaction', messageID: 1, messageReactionID: 2 },
    { type: 'DELETE_REACTION', payload: { messageId: 1, reactionId: 2 } },
  ],
  [
    { type: 'msg.update', messageID: 1, body: 'New' },
    { type: 'UPDATE_MESSAGE_DATA', payload: { messageId: 1, data: { body: 'New', linkInfo: undefined } } },
  ],
  [{ type: 'msg.delete' }],
  [
    { type: 'msg.delete', messageID: 1 },
    { type: 'MESSENGER_DELETE_MESSAGE', payload: { messageId: 1 } },
  ],
  [{ type: 'msg.threadUpdate' }, { type: 'UPDATE_THREAD_LIST_V4' }],
  [{ type: 'not.new' }, { type: 'WS_NEW_NOTIFICATION' }],
  [
    { type: 'comment.new', attachType: 'dailyWorkout', attachTo: 3, attachUserID: 11 },
    { type: 'UPDATE_COMMENTS_LIST_V4', payload: { type: 'dailyWorkout', attachTo: 3, attachToUser: 11 } },
  ],
  [{ type: 'mealPlan.changed' }, { type: 'FETCH_MEAL_PLAN' }, { type: 'GET_DAILY_NUTRITION_DATA' }],
  [{ type: 'text', threadID: 7, messageID: 1 }],
  [{ type: 'of.a.later.edition', threadID: 7, messageID: 1 }],
])('the event %j leads to %j', (event, ...actions) => {
  const dispatched: object[] = [];
  dispatchMessage((action) => dispatched.push(action) as never, event);
  expect(dispatched).toEqual(actions.map((action) => expect.objectContaining(action)));
});

test("a link's preview that arrives later doesn't change the text", () => {
  const message = { messageID: 1, sentTime: '2026-03-02T12:00:00', body: 'northside.fit' };
  let messages = messagesReducer(undefined, addNewMessage(7, message));
  const dispatch: any = (action: Action) => {
    messages = messagesReducer(messages, action);
  };
  dispatchMessage(dispatch, { type: 'msg.update', messageID: 1, linkInfo: { title: 'Northside' } });
  expect(messages.message[1]).toMatchObject({ body: 'northside.fit', linkInfo: { title: 'Northside' } });
});

test("a typing event goes to all open threads, and isn't stored", () => {
  const dispatch = jest.fn();
  const heard = [jest.fn(), jest.fn()];
  const subscriptions = heard.map((listener) => socketEvents.addListener(MSG_TYPING, listener));
  const event = { type: 'msg.typing', threadID: 7, user };
  dispatchMessage(dispatch, event);
  for (const subscription of subscriptions) subscription.remove();
  dispatchMessage(dispatch, event);
  for (const listener of heard) expect(listener.mock.calls).toEqual([[event]]);
  expect(dispatch).not.toHaveBeenCalled();
});
