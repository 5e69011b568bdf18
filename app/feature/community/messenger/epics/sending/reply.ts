import { concat, mergeMap, type Observable, of } from 'rxjs';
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
import { isLocalId } from '@/feature/community/messenger/messageIds';
import type { LinkInfo, MessageId } from '@/feature/community/messenger/types';

type Sent = { messageID?: MessageId; linkInfo?: LinkInfo | null };

/** Follows the sending of what the thread shows already under its own id, and marks how that goes. */
export const followReply = (sending: Observable<Sent>, threadID: number, localId: MessageId) =>
  concat<Action[]>(
    sending.pipe(
      mergeMap(({ messageID, linkInfo }) => {
        // Some other page has answered, such as that of a hotel's network.
        if (!messageID || isLocalId(messageID)) throw new Error('The message was not taken');
        return [
          updateMessageId(threadID, localId, messageID),
          updateMessageData(messageID, { linkInfo }),
          sendMessageSuccess(localId),
          setLastMessageId(threadID, messageID),
        ];
      }),
      catchFailure(sendMessageFailed(localId)),
    ),
    of(messageIsSending(threadID, localId, false)),
  );

export const replyInThreadEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(replyInThread),
    mergeMap(({ payload: { requestBody, localMessage } }) => {
      const { messageID } = localMessage;
      return concat<Action[]>(
        of(messageIsSending(requestBody.threadID, messageID, true), addNewMessage(requestBody.threadID, localMessage)),
        followReply(messengerService.reply(requestBody), requestBody.threadID, messageID),
      );
    }),
  );
