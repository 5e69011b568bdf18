import { concat, mergeMap, of } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { addNewMessage, updateMessageData, updateMessageId } from '@/feature/community/messenger/actions/messageStore';
import { replyInThread } from '@/feature/community/messenger/actions/sending';
import {
  messageIsSending,
  sendMessageFailed,
  sendMessageSuccess,
  setLastMessageId,
} from '@/feature/community/messenger/actions/threadStore';
import type { MessengerService } from '@/feature/community/messenger/service';
import type { MessageId, ReplyRequest } from '@/feature/community/messenger/types';

/** Sends what the thread shows already under its own id, and marks how that goes. */
export const sendReply$ = (messengerService: MessengerService, request: ReplyRequest, localId: MessageId) =>
  concat<Action[]>(
    messengerService.reply(request).pipe(
      mergeMap(({ messageID, linkInfo }) => {
        // Some other page has answered, such as that of a hotel's network.
        if (!messageID) throw new Error('The message was not taken');
        return [
          updateMessageId(request.threadID, localId, messageID),
          updateMessageData(messageID, { linkInfo }),
          sendMessageSuccess(localId),
          setLastMessageId(request.threadID, messageID),
        ];
      }),
      catchFailure(sendMessageFailed(localId)),
    ),
    of(messageIsSending(request.threadID, localId, false)),
  );

export const replyInThreadEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(replyInThread),
    mergeMap(({ payload: { requestBody, localMessage } }) => {
      const { messageID } = localMessage;
      return concat<Action[]>(
        of(messageIsSending(requestBody.threadID, messageID, true), addNewMessage(requestBody.threadID, localMessage)),
        sendReply$(messengerService, requestBody, messageID),
      );
    }),
  );
