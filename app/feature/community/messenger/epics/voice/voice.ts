/*
 * Sends recordings to threads and keeps the shown messages up to date. A recording for a known
 * thread appears at once under a local id, is uploaded, and gets the server's id when the message
 * exists there. A retry takes the recording from the stored message and first looks for its file
 * on the server, so that a message that has arrived isn't sent twice. Both ways end in `follow$`,
 * which turns the result into actions and clears the sending flag last. A recording without a
 * thread is passed on as another action.
 */
import { concat, EMPTY, ignoreElements, mergeMap, type Observable, of, tap } from 'rxjs';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import {
  removeCachedVoiceMessage,
  retrySendVoiceMessage,
  sendFirstVoiceMessage,
  sendVoiceMessage,
} from '@/feature/community/messenger/actions/media';
import {
  addNewMessage,
  updateAttachmentData,
  updateAttachmentId,
  updateMessageId,
} from '@/feature/community/messenger/actions/messageStore';
import {
  messageIsSending,
  sendMessageFailed,
  sendMessageSuccess,
  setLastMessageId,
} from '@/feature/community/messenger/actions/threadStore';
import { showFailureIfLeft } from '@/feature/community/messenger/epics/sending/notSent';
import { firstVoiceMessageEpics } from '@/feature/community/messenger/epics/voice/first';
import { findByFile$, type Recording, upload$ } from '@/feature/community/messenger/epics/voice/upload';
import { messageModelWithVoiceMessage } from '@/feature/community/messenger/messageModels';
import {
  getMessageAttachment,
  getMessageById,
  getSendingMessage,
} from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import type { MessageId } from '@/feature/community/messenger/types';

/** Uploads a recording. The message stores the id of the file before the upload, so that the id survives a restart. */
const upload = (
  { dispatch }: StoreHandle,
  services: Services,
  threadId: number,
  localId: MessageId,
  recording: Recording,
) =>
  upload$(services, threadId, recording, (fileID) => dispatch(updateAttachmentId(localId, fileID))).pipe(
    mergeMap((fileID) =>
      services.fileService.finishVoiceMessageUpload$(
        { fileID, threadID: threadId },
        {
          maybeAdded: false,
          // Identifies the message if the app is killed during the upload. The recording is then uploaded again as a new file,
          // although the server may still be processing the old one.
          duplicateKey: localId,
          mark: fileID,
          // Sees only the messages that are loaded for `NEWEST`. An older message with this file
          // counts as not found.
          find$: (sentID) => findByFile$(services, threadId, sentID),
        },
      ),
    ),
  );

/** Shows the progress of a message that the thread already shows with a local id, and stores the result. */
const follow$ = (
  sending: Observable<number>,
  services: Services,
  threadId: number,
  localId: MessageId,
  recording: Recording,
) =>
  concat<Action[]>(
    sending.pipe(
      mergeMap((messageID) =>
        concat<Action[]>(
          of(
            updateMessageId(threadId, localId, messageID),
            sendMessageSuccess(localId),
            setLastMessageId(threadId, messageID),
          ),
          services.messengerService.get(messageID).pipe(
            mergeMap(({ attachment }) => [
              removeCachedVoiceMessage(recording.filePath),
              ...(attachment ? [updateAttachmentId(messageID, attachment.id), updateAttachmentData(attachment)] : []),
            ]),
            // Ignores a failure, because the message itself has arrived. The local recording is played until the thread is
            // loaded again.
            catchFailure(),
          ),
        ),
      ),
      catchFailure(sendMessageFailed(localId)),
    ),
    of(messageIsSending(threadId, localId, false)),
  );

const sendVoiceMessageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendVoiceMessage),
    mergeMap(({ payload: { threadId, filePath, duration } }) => {
      // Nothing is shown in a thread yet, because there is none. The duration is passed on
      // unchanged, still in milliseconds.
      if (threadId === undefined) return of(sendFirstVoiceMessage(filePath, duration));
      // From here on the duration is in seconds: 2500 becomes 2.5.
      const recording = { filePath, duration: duration / 1000 };
      // The random `messageID` of this model is the local id for the whole upload. The progress,
      // the file's id and the final replacement all refer to it.
      const message = messageModelWithVoiceMessage(getCurrentUserData(store.getState()), filePath, recording.duration);
      // The message must be in the store before the upload starts, because the upload stores the
      // file's id in it. `concat` subscribes to `follow$` only after these two actions have been
      // emitted.
      return concat<Action[]>(
        of(messageIsSending(threadId, message.messageID, true), addNewMessage(threadId, message)),
        follow$(
          upload(store, services, threadId, message.messageID, recording),
          services,
          threadId,
          message.messageID,
          recording,
        ).pipe(showFailureIfLeft(threadId, store, services)),
      );
    }),
  );

const retrySendVoiceMessageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(retrySendVoiceMessage),
    mergeMap(({ payload: { messageId } }) => {
      const state = store.getState();
      const message = getMessageById(messageId)(state);
      const attachment = getMessageAttachment(messageId)(state);
      // Without a local file there is nothing to upload. A message that is already being sent is
      // skipped too, otherwise tapping twice could upload the recording twice.
      if (!message || !attachment?.localFilePath || getSendingMessage(messageId)(state)) return EMPTY;
      // The stored duration is already in seconds, so it isn't divided again. It may be missing.
      const recording = { filePath: attachment.localFilePath, duration: attachment.metaData?.detailInfo?.duration };
      const { parentThreadId: threadId } = message;
      // If the first attempt failed before the server gave the file an id, `attachment.id` is
      // still the random local one. No message has it, so the recording is uploaded. If the search
      // itself fails, nothing is uploaded: the error reaches `follow$`, which marks the message as
      // failed again.
      const sending = findByFile$(services, threadId, attachment.id).pipe(
        mergeMap((arrived) => (arrived ? of(arrived) : upload(store, services, threadId, messageId, recording))),
      );
      // The flag is set before the search begins, so the check above already stops a second retry
      // during the search.
      return concat<Action[]>(
        of(messageIsSending(threadId, messageId, true)),
        follow$(sending, services, threadId, messageId, recording).pipe(showFailureIfLeft(threadId, store, services)),
      );
    }),
  );

/**
 * Clears the file as a side effect and emits nothing. Without `ignoreElements`, the epic would
 * emit the action that it has just received, and so trigger itself again and again.
 */
const removeCachedVoiceMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(removeCachedVoiceMessage),
    tap(({ payload: { path } }) => mediaFileCache.clearFile(path)),
    ignoreElements(),
  );

/**
 * `sendVoiceMessageEpic` only passes on a recording without a thread, so the epics for first voice
 * messages have to run together with it.
 */
export const voiceMessageEpics = combineEpics(
  sendVoiceMessageEpic,
  retrySendVoiceMessageEpic,
  removeCachedVoiceMessageEpic,
  firstVoiceMessageEpics,
);
