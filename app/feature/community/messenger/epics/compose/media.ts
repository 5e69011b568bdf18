import type { ActionCreatorWithPayload } from '@reduxjs/toolkit';
import { concat, defer, mergeMap, of } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addFileMessageCompose,
  addMultipleFileMessageCompose,
  clearMessageComposeState,
  composeSending,
  sendFirstFileMessageCompose,
  sendFirstMultipleFilesMessageCompose,
} from '@/feature/community/messenger/actions/compose';
import { addMessengerFile, addMultipleMessengerFiles } from '@/feature/community/messenger/actions/media';
import { getThreadById } from '@/feature/community/messenger/actions/threads';
import { getRecipients, isMassMessage } from '@/feature/community/messenger/epics/compose/recipients';
import { goOnWriting, isInFront } from '@/feature/community/messenger/epics/compose/send';
import {
  getSelectedClients,
  getSelectedThreadId,
  getSendType,
  isTextFailed,
  isWriting,
} from '@/feature/community/messenger/selectors/compose';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { MassMessage, MediaData, MediaKind } from '@/feature/community/messenger/types';

/*
 * A single file and several photos are sent in the same way, but with different actions. Their `add` action puts them into the
 * upload queue and closes their preview.
 */

type Media<Data> = { mediaData: Data; comment: string; type: MediaKind; uri?: string };
type Way<Data> = {
  compose: ActionCreatorWithPayload<Media<Data> & { threadId?: number }>;
  sendFirst: ActionCreatorWithPayload<Media<Data>>;
  add: ActionCreatorWithPayload<Media<Data> & { threadId?: number; massMessage?: MassMessage }>;
};

const composeEpic =
  <Data>({ compose, sendFirst, add }: Way<Data>): Epic =>
  (actions, { getState }) =>
    actions.pipe(
      ofType(compose),
      mergeMap(({ payload }) => {
        const state = getState();
        // The thread with the selected clients may have been found only while the user was taking the photo. So look for it
        // again.
        const { threadId = getSelectedThreadId(state), ...media } = payload;
        if (threadId) return [add({ ...media, threadId }), ...goOnWriting(threadId, state)];
        if (!isMassMessage(state)) return [sendFirst(media)];
        const massMessage = { recipients: getRecipients(state), conversationType: getSendType(state) };
        return [
          add({ ...media, massMessage }),
          ...(isWriting(state) ? [] : [navigateBack(), clearMessageComposeState()]),
        ];
      }),
    );

/**
 * Sends a file as the first message to the selected clients. Creates their thread, which shows the file while it is being
 * uploaded.
 */
const sendFirstEpic =
  <Data>({ sendFirst, add }: Way<Data>): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(sendFirst),
      exhaustRepeats(({ payload }) => {
        const state = getState();
        const clients = getSelectedClients(state);
        if (!clients.length) return [];
        const { messengerService, NavigationService } = services;
        const preview = NavigationService.selectors.currentScreenKey();
        // True while the preview is still open. A user who has closed it doesn't want to send the file any more.
        const isWanted = () =>
          getSelectedClients(getState()) === clients &&
          NavigationService.selectors.getSnapshot()?.routes.some(({ key }) => key === preview);
        const isTextUnsent = isWriting(state) && !isTextFailed(state);
        const failed = [composeSending('failed', isTextUnsent), showInfo('', strings.messenger.compose.notSent)];
        return messengerService.createThread(getRecipients(state), getCurrentUserId(state)).pipe(
          mergeMap(({ threadsID: threadId }) => {
            if (!isWanted()) return [];
            if (!threadId) return failed;
            return concat<Action[]>(
              of(getThreadById(threadId), add({ ...payload, threadId })),
              // Runs only after the preview has closed, because `isInFront` checks which screen is visible.
              defer(() => goOnWriting(threadId, getState(), isInFront(services))),
            );
          }),
          answerFailure(() => (isWanted() ? failed : [])),
        );
      }),
    );

const oneFile: Way<MediaData> = {
  compose: addFileMessageCompose,
  sendFirst: sendFirstFileMessageCompose,
  add: addMessengerFile,
};
const photos: Way<MediaData[]> = {
  compose: addMultipleFileMessageCompose,
  sendFirst: sendFirstMultipleFilesMessageCompose,
  add: addMultipleMessengerFiles,
};

export const composeMediaEpics = combineEpics(
  composeEpic(oneFile),
  sendFirstEpic(oneFile),
  composeEpic(photos),
  sendFirstEpic(photos),
);
