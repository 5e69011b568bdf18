import { concat, map, mergeMap, type Observable, of } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { addNewMessage, updateMessageData, updateMessageId } from '@/feature/community/messenger/actions/messageStore';
import { replyInThread } from '@/feature/community/messenger/actions/sending';
import {
  messageIsSending,
  sendMessageFailed,
  sendMessageSuccess,
  setLastMessageId,
} from '@/feature/community/messenger/actions/threadStore';
import { isOfRequest } from '@/feature/community/messenger/arrived';
import { findArrived$ } from '@/feature/community/messenger/epics/sending/findArrived';
import { showFailureIfLeft } from '@/feature/community/messenger/epics/sending/notSent';
import type { MessengerMessage, ReplyRequest } from '@/feature/community/messenger/types';

/** Sends a message that the thread already shows with a local id, and stores the result. */
export const deliver = (
  request: ReplyRequest,
  { messageID: localId, sentTime }: Pick<MessengerMessage, 'messageID' | 'sentTime'>,
  isRepeated: boolean,
  { getState }: StoreHandle,
  services: Pick<Services, 'messengerService'>,
): Observable<Action> => {
  const { threadID } = request;
  const wanted = { sentTime, isSame: (sent: MessengerMessage) => isOfRequest(sent, request) };
  const look = {
    duplicateKey: localId,
    maybeAdded: isRepeated,
    find$: () =>
      findArrived$(threadID, wanted, getState, services).pipe(
        map((arrived) => arrived && { messageID: Number(arrived.messageID), linkInfo: arrived.linkInfo }),
      ),
  };
  return concat<Action[]>(
    services.messengerService.reply(request, look).pipe(
      mergeMap(({ messageID, linkInfo }) => [
        updateMessageId(threadID, localId, messageID),
        ...(linkInfo ? [updateMessageData(messageID, { linkInfo })] : []),
        sendMessageSuccess(localId),
        setLastMessageId(threadID, messageID),
      ]),
      catchFailure(sendMessageFailed(localId)),
    ),
    of(messageIsSending(threadID, localId, false)),
  );
};

export const replyInThreadEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(replyInThread),
    mergeMap(({ payload: { requestBody, localMessage } }) =>
      concat<Action[]>(
        of(
          messageIsSending(requestBody.threadID, localMessage.messageID, true),
          addNewMessage(requestBody.threadID, localMessage),
        ),
        deliver(requestBody, localMessage, false, store, services).pipe(
          showFailureIfLeft(requestBody.threadID, store, services),
        ),
      ),
    ),
  );
