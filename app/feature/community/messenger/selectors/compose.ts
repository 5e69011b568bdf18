import type { RootState } from '@/core/store/state';
import { MessageSendType } from '@/feature/community/messenger/types';

/* The message to clients who are yet to be chosen. */

const compose = ({ messengerV4 }: RootState) => messengerV4.newMessageCompose;

export const getSelectedClients = (state: RootState) => compose(state).selectedClients;
export const getComposeText = (state: RootState) => compose(state).text ?? '';
export const getComposeVoice = (state: RootState) => compose(state).voice;
/** Together or each alone: whoever is left of several is written to alone. */
export const getSendType = (state: RootState) =>
  getSelectedClients(state).length > 1 ? compose(state).sendType : MessageSendType.Single;
/** The thread that they already have with the user. */
export const getSelectedThreadId = (state: RootState) => compose(state).selectedThreadId;
export const getFindThreadProgress = (state: RootState) => compose(state).findThreadProgress;
export const getComposeSending = (state: RootState) => compose(state).sending;
/** Is it the text that may not have arrived? */
export const isTextFailed = (state: RootState) => getComposeSending(state) === 'failed' && !compose(state).isTextUnsent;
export const isWriting = (state: RootState) => getComposeText(state).trim() !== '';
/** Would it be missed? One client is chosen again at once. */
export const hasUnsentMessage = (state: RootState) =>
  (getComposeSending(state) !== 'inProgress' || compose(state).isTextUnsent === true) &&
  (isWriting(state) || getComposeVoice(state) !== undefined || getSelectedClients(state).length > 1);
