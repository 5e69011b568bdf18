import { catchError, concat, EMPTY, ignoreElements, map, merge, mergeMap, of, tap } from 'rxjs';
import { answerFailure, catchFailure, handleServerError, showUnconfirmed } from '@/core/requests/helpers';
import { isMaybeApplied } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  deleteMessage,
  updateLastMessageId,
  updateMessageData,
} from '@/feature/community/messenger/actions/messageStore';
import {
  deleteForEveryone,
  discardEditMessage,
  editMessage,
  reportMessage,
  retryEditMessage,
} from '@/feature/community/messenger/actions/sending';
import {
  discardEdit,
  editMessageFailed,
  editMessageSuccess,
  saveEditMessage,
  sendingMessageInThread,
} from '@/feature/community/messenger/actions/threadStore';
import { passOnText } from '@/feature/community/messenger/epics/media/passOnText';
import { showFailureIfLeft } from '@/feature/community/messenger/epics/sending/notSent';
import {
  getEditMessageById,
  getMessageAttachment,
  getMessageById,
  getThreadIdByMessageId,
} from '@/feature/community/messenger/selectors/messages';

const { dialogs } = strings;

const showEditEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(editMessage),
    mergeMap(({ payload: { threadID, messageId, text } }) => {
      const message = getMessageById(messageId)(getState());
      return message ? [sendingMessageInThread(threadID, true), saveEditMessage({ ...message, body: text })] : [];
    }),
  );

const editMessageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(editMessage),
    mergeMap(({ payload: { threadID, messageId, text } }) => {
      const { getState } = store;
      if (!getMessageById(messageId)(getState())) return EMPTY;
      return concat<Action[]>(
        services.messengerService.editMessage(messageId, text).pipe(
          mergeMap(({ linkInfo }) => {
            const stored = [editMessageSuccess(messageId), updateMessageData(messageId, { body: text, linkInfo })];
            // If the user has edited the message again in the meantime, the newer text is still being sent. Then that edit must
            // stay in the store.
            const isLast = getEditMessageById(messageId)(getState())?.body === text;
            return isLast ? [...stored, discardEdit(messageId)] : stored;
          }),
          catchFailure(editMessageFailed(messageId)),
          showFailureIfLeft(threadID, store, services),
        ),
        of(sendingMessageInThread(threadID, false)),
      );
    }),
  );

const retryEditMessageEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(retryEditMessage),
    mergeMap(({ payload: { messageId } }) => {
      const edited = getEditMessageById(messageId)(getState());
      if (!edited) return EMPTY;
      return [editMessageSuccess(messageId), editMessage(edited.parentThreadId, messageId, edited.body ?? '')];
    }),
  );

const discardEditMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(discardEditMessage),
    map(({ payload: { messageId } }) => discardEdit(messageId)),
  );

const deleteMessageEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(deleteForEveryone),
    mergeMap(({ payload: { messageId } }) => {
      const threadId = getThreadIdByMessageId(messageId)(getState());
      return messengerService.deleteMessage(messageId).pipe(
        mergeMap(() => {
          if (threadId === undefined) return [deleteMessage(messageId)];
          const state = getState();
          const text = getMessageById(messageId)(state)?.body;
          const { uploadIdentifier } = getMessageAttachment(messageId)(state)?.metaData?.detailInfo ?? {};
          return merge(
            passOnText({ messageId, threadId, text, uploadIdentifier }, state, actions),
            of(deleteMessage(messageId), updateLastMessageId({ threadId })),
          );
        }),
        catchError(handleServerError(dialogs.errorDelete)),
      );
    }),
  );

const reportMessageEpic: Epic = (actions, _store, { InfoBlock, messengerService }) =>
  actions.pipe(
    ofType(reportMessage),
    mergeMap(({ payload }) =>
      messengerService.reportMessage(payload).pipe(
        tap(() => InfoBlock.showSentBlock()),
        ignoreElements(),
        answerFailure((failure) => {
          if (isMaybeApplied(failure)) return [showUnconfirmed()];
          InfoBlock.showErrorBlock();
          return [];
        }),
      ),
    ),
  );

export const editingEpics = combineEpics(
  showEditEpic,
  editMessageEpic,
  retryEditMessageEpic,
  discardEditMessageEpic,
  deleteMessageEpic,
  reportMessageEpic,
);
