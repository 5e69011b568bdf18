import { concat, map, mergeMap, type ObservableInput, of } from 'rxjs';
import { cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { showPromt } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { setUploadFailed, setUploadFailedAll } from '@/core/uploads/actions/uploadQueueActions';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { cancelMessengerUpload, retryUploadFile } from '@/feature/community/messenger/actions/media';
import { deleteMessage } from '@/feature/community/messenger/actions/messageStore';
import { fileUploadFailed, removeFileUploadFailed } from '@/feature/community/messenger/actions/threadStore';
import { passOnText } from '@/feature/community/messenger/epics/media/passOnText';
import { infoOf, MESSENGER_UPLOAD } from '@/feature/community/messenger/epics/media/types';
import { showFailureIfLeft } from '@/feature/community/messenger/epics/sending/notSent';
import { getFailedUploadId, getMessageById } from '@/feature/community/messenger/selectors/messages';
import { getQueueIdByMessageId } from '@/feature/community/messenger/selectors/uploads';

/* Users can cancel or retry an upload in its thread or in a list of uploads. These epics update the other place. */

const cancelEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(cancelMessengerUpload),
    map(({ payload: { messageId } }) => {
      const id = getQueueIdByMessageId(messageId)(getState());
      return id === undefined ? deleteMessage(messageId) : cancelUpload({ id });
    }),
  );

const retryEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(retryUploadFile),
    mergeMap(({ payload: { messageId } }) => {
      const id = getFailedUploadId(messageId)(getState());
      return id === null ? [] : [retryUpload({ id })];
    }),
  );

/**
 * Updates the thread after the user has cancelled or retried an upload in a list of uploads. The upload queue still contains
 * the item at that moment.
 */
const followQueueEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(cancelUpload, retryUpload),
    mergeMap(({ type, payload }): ObservableInput<Action> => {
      const state = getState();
      const { uploader } = state;
      const id = payload?.id ?? uploader.inProgressItem.id;
      const item = getItemsByType(uploader, MESSENGER_UPLOAD).find((waiting) => waiting.id === id);
      if (!item) return [];
      const { localMessageId, threadId, notes, metaData } = infoOf(item);
      if (type !== cancelUpload.type) return [removeFileUploadFailed(localMessageId)];
      // The photo has arrived after all, and its message already has the server's id. So the text stays with this photo.
      if (threadId !== undefined && !getMessageById(localMessageId)(state)) return [];
      const removed = { messageId: localMessageId, threadId, text: notes, ...metaData?.details };
      return concat(of(deleteMessage(localMessageId)), passOnText(removed, state, actions));
    }),
  );

/** Marks the messages whose upload has failed, also if the app was killed during the upload. */
const markFailedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(setUploadFailed, setUploadFailedAll),
    mergeMap(() => {
      const state = store.getState();
      return getItemsByType(state.uploader, MESSENGER_UPLOAD).filter(
        (item) => item.failed && getFailedUploadId(infoOf(item).localMessageId)(state) !== item.id,
      );
    }),
    mergeMap((item) => {
      const { localMessageId, threadId } = infoOf(item);
      const failed$ = of(fileUploadFailed(localMessageId, item.id));
      return threadId === undefined ? failed$ : failed$.pipe(showFailureIfLeft(threadId, store, services));
    }),
  );

/**
 * Asks the user whether to retry failed uploads for several clients, because no thread shows these uploads. Asks only once for
 * all of them.
 */
const askAboutFailedEpic: Epic = (actions, { getState, dispatch }) => {
  let isAsked = false;
  const getFailed = () =>
    getItemsByType(getState().uploader, MESSENGER_UPLOAD).filter(
      (item) => item.failed && infoOf(item).threadId === undefined,
    );
  const answer = (text: string, change: typeof retryUpload | typeof cancelUpload) => ({
    text,
    onPress: () => {
      isAsked = false;
      for (const { id } of getFailed()) dispatch(change({ id }));
    },
  });
  return actions.pipe(
    ofType(setUploadFailed, setUploadFailedAll),
    mergeMap(() => {
      const [first] = getFailed();
      if (!first || isAsked) return [];
      isAsked = true;
      const { uploader, messenger } = strings;
      const text = messenger.compose.filesNotSent(infoOf(first).massMessage?.recipients.length ?? 0);
      return [showPromt('', text, [answer(uploader.delete, cancelUpload), answer(uploader.retry, retryUpload)])];
    }),
  );
};

export const mediaQueueEpics = combineEpics(cancelEpic, retryEpic, followQueueEpic, markFailedEpic, askAboutFailedEpic);
