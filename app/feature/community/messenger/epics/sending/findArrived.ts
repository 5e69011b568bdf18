import { map } from 'rxjs';
import type { RootState, Services } from '@/core/store/state';
import { isSentSince, NEWEST } from '@/feature/community/messenger/arrived';
import { getMessageById } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { MessengerMessage } from '@/feature/community/messenger/types';

/**
 * Looks among a thread's newest messages for one that was sent before, of which only the answer got lost. One whose answer
 * did arrive is another, and known by its local id.
 */
export const findArrived$ = (
  threadID: number,
  { sentTime, isSame }: { sentTime: string; isSame: (sent: MessengerMessage) => boolean },
  getState: () => RootState,
  { messengerService }: Pick<Services, 'messengerService'>,
) =>
  messengerService
    .getMessages(threadID, NEWEST)
    .pipe(
      map(({ messages = [] }) =>
        messages.find(
          (sent) =>
            sent.sender?.id === getCurrentUserId(getState()) &&
            isSentSince(sent, sentTime) &&
            getMessageById(sent.messageID)(getState())?.localId === undefined &&
            isSame(sent),
        ),
      ),
    );
