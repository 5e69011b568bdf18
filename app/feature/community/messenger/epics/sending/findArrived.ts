import { map } from 'rxjs';
import type { RootState, Services } from '@/core/store/state';
import { isSentSince, NEWEST } from '@/feature/community/messenger/arrived';
import { getMessageById } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { MessengerMessage } from '@/feature/community/messenger/types';

type Wanted = { sentTime: string; isSame: (sent: MessengerMessage) => boolean };

/**
 * Finds a message that the server has stored although its response was lost. Ignores messages whose response did arrive: these
 * have a `localId`.
 */
export const findArrived = (messages: readonly MessengerMessage[], { sentTime, isSame }: Wanted, state: RootState) =>
  messages.find(
    (sent) =>
      sent.sender?.id === getCurrentUserId(state) &&
      isSentSince(sent, sentTime) &&
      getMessageById(sent.messageID)(state)?.localId === undefined &&
      isSame(sent),
  );

/** Searches a thread's newest messages for one that the server has stored although its response was lost. */
export const findArrived$ = (
  threadID: number,
  wanted: Wanted,
  getState: () => RootState,
  { messengerService }: Pick<Services, 'messengerService'>,
) =>
  messengerService
    .getMessages(threadID, NEWEST)
    .pipe(map(({ messages = [] }) => findArrived(messages, wanted, getState())));
