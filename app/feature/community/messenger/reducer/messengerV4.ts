import { combineReducers } from '@reduxjs/toolkit';
import { createReducer } from '@/core/store/reducer';
import {
  messageWorkoutStatus,
  saveDraft,
  savePlace,
  setLastMessageId,
} from '@/feature/community/messenger/actions/threadStore';
import { messagesReducer } from '@/feature/community/messenger/reducer/messages';
import { newMessageComposeReducer } from '@/feature/community/messenger/reducer/newMessageCompose';
import {
  errorReducer,
  progressReducer,
  threadListProgressReducer,
} from '@/feature/community/messenger/reducer/progress';
import { editReducer, sendingReducer } from '@/feature/community/messenger/reducer/sending';
import { put } from '@/feature/community/messenger/reducer/tables';
import { threadsReducer } from '@/feature/community/messenger/reducer/threads';
import type { MessengerState } from '@/feature/community/messenger/types';

const noStatus: MessengerState['wodStatus'] = { started: {}, finished: {}, user: {} };

const wodStatusReducer = createReducer(noStatus, (on) => {
  on.addCase(messageWorkoutStatus, (state, { payload: { messageId, statusType, data } }) => {
    state[statusType][messageId] = { ...data, users: data.users.map(({ id }) => id) };
    for (const user of data.users) put(state.user, user.id, user);
  });
});

const noMessage: MessengerState['lastMessage'] = { byThreadId: {} };

const lastMessageReducer = createReducer(noMessage, (on) => {
  on.addCase(setLastMessageId, ({ byThreadId }, { payload: { threadId, messageId } }) => {
    byThreadId[threadId] = messageId;
  });
});

const noDrafts: MessengerState['drafts'] = {};

const draftsReducer = createReducer(noDrafts, (on) => {
  on.addCase(saveDraft, (drafts, { payload: { threadId, draft } }) => {
    if (draft.text || draft.voice || draft.edit) drafts[threadId] = draft;
    else delete drafts[threadId];
  });
});

const noPlaces: MessengerState['places'] = {};

const placesReducer = createReducer(noPlaces, (on) => {
  on.addCase(savePlace, (places, { payload: { threadId, place } }) => {
    if (place) places[threadId] = place;
    else delete places[threadId];
  });
});

export const messengerReducer = combineReducers({
  messages: messagesReducer,
  threads: threadsReducer,
  sending: sendingReducer,
  edit: editReducer,
  drafts: draftsReducer,
  places: placesReducer,
  progress: progressReducer,
  wodStatus: wodStatusReducer,
  lastMessage: lastMessageReducer,
  error: errorReducer,
  newMessageCompose: newMessageComposeReducer,
  threadListProgress: threadListProgressReducer,
});
