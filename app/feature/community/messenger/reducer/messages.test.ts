import * as actions from '@/feature/community/messenger/actions/messageStore';
import { messagesReducer } from '@/feature/community/messenger/reducer/messages';
import { message, page, user } from '@/feature/community/messenger/testing/messages';
import type { MessagesState } from '@/feature/community/messenger/types';

const THREAD = 7;
const run = (...steps: Parameters<typeof messagesReducer>[1][]) =>
  steps.reduce<MessagesState | undefined>(messagesReducer, undefined) as MessagesState;
const listOf = ({ thread }: MessagesState) => [thread[THREAD].messages, thread[THREAD].total];

const { addNewMessage, deleteMessage, messagesAppendDocument, messagesDocument, updateMessageId } = actions;
const loaded = messagesDocument(THREAD, page([5, 6], 9));

test.each<[string, ReturnType<typeof run>, (number | string)[], number]>([
  ['an older page comes first', run(loaded, messagesAppendDocument(THREAD, page([3, 4], 9))), [3, 4, 5, 6], 9],
  ['a new message counts', run(loaded, addNewMessage(THREAD, message(7))), [5, 6, 7], 10],
  ['a message that arrives twice is added once', run(loaded, addNewMessage(THREAD, message(6))), [5, 6], 9],
  ['an unsent message isn’t counted', run(loaded, addNewMessage(THREAD, message('a'))), [5, 6, 'a'], 9],
  [
    'a sent message keeps its place',
    run(
      loaded,
      addNewMessage(THREAD, message('a')),
      addNewMessage(THREAD, message(8)),
      updateMessageId(THREAD, 'a', 7),
    ),
    [5, 6, 7, 8],
    11,
  ],
  [
    'a copy may come before the answer',
    run(
      loaded,
      addNewMessage(THREAD, message('a')),
      addNewMessage(THREAD, message(7)),
      updateMessageId(THREAD, 'a', 7),
    ),
    [5, 6, 7],
    10,
  ],
  [
    'loading again leaves what is unsent',
    run(loaded, addNewMessage(THREAD, message('a')), messagesDocument(THREAD, page([6, 7], 10))),
    [6, 7, 'a'],
    10,
  ],
  [
    'a message that arrived while a page was loading is kept',
    run(loaded, addNewMessage(THREAD, message(8)), messagesDocument(THREAD, page([6, 7], 10), [8])),
    [6, 7, 8],
    11,
  ],
  ['a deleted message is gone', run(loaded, deleteMessage(5)), [6], 8],
  ['an unknown message changes nothing', run(loaded, deleteMessage(1), updateMessageId(THREAD, 'x', 2)), [5, 6], 9],
])('the list of messages: %s', (_, state, ids, total) => {
  expect(listOf(state)).toEqual([ids, total]);
  expect(Object.values(state.message).every(({ parentThreadId }) => parentThreadId === THREAD)).toBe(true);
});

const shared = message(1, {
  attachment: { id: 'photo', contentType: 'image/png', MD5: 'x' } as any,
  productInfo: { planID: 3, detail: { planDetail: { planID: 3, name: 'Monthly', isListed: true } } },
  workoutInfo: { workoutID: 302, dailyWorkoutID: 12 },
  reactions: [{ id: 9, reaction: 'cheer', user: user(11) }],
});

test('the parts of a message are stored in separate tables, and get their ids from the server', () => {
  const state = run(messagesDocument(THREAD, { messages: [shared] }), actions.updateAttachmentId(1, 44));
  expect(state.message[1]).toMatchObject({
    sender: 5,
    attachment: 44,
    workoutInfo: 302,
    dailyWorkoutID: 12,
    productInfo: { planID: 3, detail: { planDetail: 3 } },
    reactions: [9],
  });
  expect(state.attachment).toEqual({ 44: { id: 44, contentType: 'image/png' } });
  expect(state.planInfo[3]).toEqual({ planID: 3, name: 'Monthly' });
  expect(state.reaction[9].user).toBe(11);
  expect(Object.keys(state.user)).toEqual(['5', '11']);
});

test("loading the same messages again doesn't change the state, so that no row renders again", () => {
  const first = run(messagesDocument(THREAD, { messages: [shared, message(2)], total: 2 }));
  expect(messagesReducer(first, messagesDocument(THREAD, { messages: [shared, message(2)], total: 2 }))).toBe(first);
  const edited = messagesReducer(first, messagesDocument(THREAD, { messages: [shared, message(2, { body: 'Hi' })] }));
  expect(edited.message[1]).toBe(first.message[1]);
  expect(edited.message[2].body).toBe('Hi');
});

test('a reaction that is reported twice counts once, and is deleted with its record', () => {
  const reaction = { id: 4, reaction: 'cheer', user: 11 };
  const state = run(loaded, actions.addReaction(5, reaction), actions.addReaction(5, reaction));
  expect(state.message[5].reactions).toEqual([4]);
  const without = messagesReducer(state, actions.deleteReaction(5, 4));
  expect([without.message[5].reactions, without.reaction]).toEqual([[], {}]);
});
