/*
 * Finds the thread that already exists for the selected clients. Each search starts by clearing
 * the selected thread id, so a message can't go to the thread of an earlier selection. A thread
 * that is found is stored, its messages are requested and its id is selected. The exported helpers
 * tell who gets the message and whether it goes to the clients separately, and the epics for files
 * rely on them too.
 */
import { concat, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  clearMessageComposeState,
  clearSelectedThreadId,
  findThreadByRecipientsProgress,
  getThreadByRecipients,
  selectedThreadId,
} from '@/feature/community/messenger/actions/compose';
import { saveThreadById } from '@/feature/community/messenger/actions/threadStore';
import { getThreadMessages } from '@/feature/community/messenger/actions/threads';
import { getSelectedClients, getSendType } from '@/feature/community/messenger/selectors/compose';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { MessageSendType } from '@/feature/community/messenger/types';

export const getRecipients = (state: RootState) => getSelectedClients(state).map(({ id }) => id);

/** True if the message is sent to several clients separately. */
export const isMassMessage = (state: RootState) =>
  getSelectedClients(state).length > 1 && getSendType(state) === MessageSendType.Single;

/** Searches for the existing thread with the selected clients. A new search cancels the last one. */
export const getThreadByRecipientsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(getThreadByRecipients),
    switchMap(() => {
      const state = getState();
      const recipients = getRecipients(state);
      // There is no single thread to find without recipients, or if the clients get separate
      // messages. The progress still has to be set to false here, because a running search that
      // `switchMap` cancels no longer reaches its own last step.
      if (!recipients.length || isMassMessage(state)) {
        return of(clearSelectedThreadId(), findThreadByRecipientsProgress(false));
      }
      const request = { recipients, userID: getCurrentUserId(state), view: 'userList' } as const;
      // The parts run in order. If the request fails or the compose state is cleared, the middle
      // part completes without a thread, so the progress is ended in these cases too.
      return concat<Action[]>(
        of(clearSelectedThreadId(), findThreadByRecipientsProgress(true)),
        messengerService.getThread(request).pipe(
          mergeMap(({ thread }) =>
            thread
              ? [saveThreadById(thread), getThreadMessages(thread.threadID), selectedThreadId(thread.threadID)]
              : [],
          ),
          catchFailure(),
          takeUntil(actions.pipe(ofType(clearMessageComposeState))),
        ),
        of(findThreadByRecipientsProgress(false)),
      );
    }),
  );
