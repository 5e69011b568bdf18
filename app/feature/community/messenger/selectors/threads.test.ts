import { type PersonKey, people, stateOf } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import type { RootState } from '@/core/store/state';
import { addNewMessage, messagesDocument } from '@/feature/community/messenger/actions/messageStore';
import { savePlace, threadsSave } from '@/feature/community/messenger/actions/threadStore';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { getPlace } from '@/feature/community/messenger/selectors/messages';
import {
  getClientId,
  getTrainerThreadId,
  isMainTrainerThread,
  isReadOnlyThread,
} from '@/feature/community/messenger/selectors/threads';
import { message, page, user } from '@/feature/community/messenger/testing/messages';
import { ThreadType } from '@/feature/community/messenger/types';

const FULL = 71;
const BASIC = 72;
const TRAINER = 42;
const between = (threadID: number, ...ids: number[]) => ({
  threadID,
  threadType: ThreadType.MainThread,
  ccUsers: ids.map((id) => ({ ...user(id), type: id === TRAINER ? ('trainer' as const) : ('client' as const) })),
});
const threads = [
  between(1, FULL),
  between(2, BASIC),
  between(3, FULL, BASIC),
  between(4, TRAINER),
  between(5, TRAINER, FULL),
];

const stateFor = (person: PersonKey, enableMessage = true, trainerID?: string): RootState => {
  const state = stateOf(person);
  const { id } = people[person].profile;
  const own = state.userProfile[id];
  return {
    ...state,
    userSettings: { ...state.userSettings, [id]: { ...state.userSettings[id], trainerID } as any },
    userProfile: {
      ...state.userProfile,
      [id]: { ...own, settings: { ...own.settings, enableMessage } as any },
      [BASIC]: { id: BASIC, role: ClientRole.Basic } as any,
    },
    userGroups: { data: [] } as any,
    messengerV4: messengerReducer(undefined, threadsSave({ threads, total: threads.length })),
  };
};
const idsWhere = (isSo: (id: number) => unknown) => threads.map(({ threadID }) => threadID).filter(isSo);

test('nobody can write to a basic member in a private thread, and clients can only write if their trainer allows it', () => {
  const readOnly = (state: RootState) => idsWhere((id) => isReadOnlyThread(id)(state));
  expect(readOnly(stateFor('trainer', false))).toEqual([2]);
  expect(readOnly(stateFor('fullClient'))).toEqual([2]);
  expect(readOnly(stateFor('fullClient', false))).toEqual([1, 2, 3, 4, 5]);
});

test('a thread only belongs to a client or to the main trainer if nobody else is in it', () => {
  const clients = (state: RootState) => threads.map(({ threadID }) => getClientId(threadID)(state));
  expect(clients(stateFor('trainer'))).toEqual([FULL, BASIC, null, null, null]);
  expect(clients(stateFor('fullClient'))).toEqual([null, null, null, null, null]);

  const client = stateFor('fullClient', true, String(TRAINER));
  expect(idsWhere((id) => isMainTrainerThread(id)(client))).toEqual([4]);
  expect(getTrainerThreadId(client)).toBe(4);
  expect(getTrainerThreadId(stateFor('fullClient'))).toBeNull();
});

test('the position in a thread is kept until a new message arrives', () => {
  const before = [messagesDocument(1, page([10, 11, 12])), savePlace(1, { messageId: 10, newest: 12 })];
  const place = (...actions: Parameters<typeof messengerReducer>[1][]) =>
    getPlace(1)({ messengerV4: actions.reduce(messengerReducer, undefined) } as RootState);
  expect(place(...before)).toBe(10);
  expect(place(...before, addNewMessage(1, message(13)))).toBeUndefined();
  expect(place(...before, savePlace(1))).toBeUndefined();
});
