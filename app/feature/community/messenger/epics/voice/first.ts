import { EMPTY, map, mergeMap, of, tap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { clearMessageComposeState } from '@/feature/community/messenger/actions/compose';
import {
  sendFirstVoiceMessage,
  sendVoiceMessage,
  sendVoiceMessageToMultipleClients,
} from '@/feature/community/messenger/actions/media';
import { switchMessengerThread } from '@/feature/community/messenger/actions/threads';
import { getRecipients, isMassMessage } from '@/feature/community/messenger/epics/compose/recipients';
import { goOnInThread, isInFront, whileComposing } from '@/feature/community/messenger/epics/compose/send';
import { findByFile$, upload$ } from '@/feature/community/messenger/epics/voice/upload';
import { getComposeSending, getSelectedThreadId, getSendType } from '@/feature/community/messenger/selectors/compose';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { MessageSendType, MessageSubjects, ThreadType } from '@/feature/community/messenger/types';

/*
 * A voice message to the clients who are selected for a new message. The recording stays on that screen until the server has
 * accepted it.
 */

/**
 * Emits the id of the thread that gets the first upload. If each client gets the voice message separately, this is the thread
 * with the first client, which may already exist. Otherwise it is a new thread with all of them.
 */
const findThread$ = ({ messengerService }: Services, state: RootState) => {
  const userID = getCurrentUserId(state);
  const isSeparate = getSendType(state) === MessageSendType.Single;
  const recipients = isSeparate ? getRecipients(state).slice(0, 1) : getRecipients(state);
  const [subject, threadType] = isSeparate
    ? [MessageSubjects.main, ThreadType.MainThread]
    : [MessageSubjects.group, ThreadType.OtherThread];
  const created$ = messengerService.createThread(recipients, userID, subject, threadType).pipe(
    map(({ threadsID }) => {
      if (!threadsID) throw new Error('The server names no thread for a first voice message');
      return threadsID;
    }),
  );
  if (!isSeparate) return created$;
  return messengerService
    .getThread({ userID, recipients, view: 'userList' })
    .pipe(mergeMap(({ thread }) => (thread?.threadID ? of(thread.threadID) : created$)));
};

const showSendError =
  ({ dispatch }: StoreHandle) =>
  () => {
    dispatch(showInfo('', strings.messenger.voiceMessage.errorSend));
  };

const sendFirstVoiceMessageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendFirstVoiceMessage),
    mergeMap(({ payload: { filePath, duration } }) => {
      const state = store.getState();
      const [primaryRecipientID, ...secondaryRecipientIDs] = getRecipients(state);
      if (primaryRecipientID === undefined || getComposeSending(state) === 'inProgress') return EMPTY;
      const isMass = isMassMessage(state);
      const recording = { filePath, duration };
      return findThread$(services, state).pipe(
        tap((threadID) =>
          store.dispatch(
            isMass
              ? sendVoiceMessageToMultipleClients({ threadID, ...recording, primaryRecipientID, secondaryRecipientIDs })
              : sendVoiceMessage(threadID, filePath, duration),
          ),
        ),
        whileComposing(
          store,
          services,
          (threadId) => {
            if (isMass) return [];
            return [...(isInFront(services) ? [switchMessengerThread(threadId)] : []), clearMessageComposeState()];
          },
          showSendError(store),
        ),
      );
    }),
  );

/**
 * Sends a voice message to several clients separately. All of them get the same file, so a search in the first client's thread
 * shows whether it was sent. If the user presses "Send" again, the recording is uploaded as a new file.
 */
const sendToMultipleClientsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendVoiceMessageToMultipleClients),
    mergeMap(({ payload: { threadID, filePath, duration, ...recipients } }) =>
      upload$(services, threadID, { filePath, duration: duration / 1000 }).pipe(
        mergeMap((fileID) =>
          services.fileService.finishVoiceMessageMassUpload(
            { threadID, fileID, ...recipients },
            {
              duplicateKey: { filePath, ...recipients },
              mark: fileID,
              find$: (sentID) => findByFile$(services, threadID, sentID),
            },
          ),
        ),
        whileComposing(
          store,
          services,
          () => [...(isInFront(services) ? [navigateBack()] : []), clearMessageComposeState()],
          showSendError(store),
        ),
      ),
    ),
  );

/**
 * If the selected clients already have a thread, that thread replaces the screen for a new message, as after sending a text.
 */
const goOnEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(sendVoiceMessage),
    mergeMap(({ payload: { threadId } }) =>
      threadId !== undefined && threadId === getSelectedThreadId(getState()) && isInFront(services)
        ? goOnInThread(threadId)
        : [],
    ),
  );

export const firstVoiceMessageEpics = combineEpics(sendFirstVoiceMessageEpic, sendToMultipleClientsEpic, goOnEpic);
