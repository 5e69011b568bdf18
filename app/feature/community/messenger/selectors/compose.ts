import type { RootState } from '@/core/store/state';
import { MessageSendType } from '@/feature/community/messenger/types';

/* The state of the new message. */

const compose = ({ messengerV4 }: RootState) => messengerV4.newMessageCompose;

export const getSelectedClients = (state: RootState) => compose(state).selectedClients;
export const getComposeText = (state: RootState) => compose(state).text ?? '';
export const getComposeVoice = (state: RootState) => compose(state).voice;
/** Selects whether several clients get the message together or separately. A single client always gets a separate message. */
export const getSendType = (state: RootState) =>
  getSelectedClients(state).length > 1 ? compose(state).sendType : MessageSendType.Single;
/** Selects the id of the existing thread with the selected clients. */
export const getSelectedThreadId = (state: RootState) => compose(state).selectedThreadId;
export const getFindThreadProgress = (state: RootState) => compose(state).findThreadProgress;
export const getComposeSending = (state: RootState) => compose(state).sending;
/** True if the text couldn't be sent. False if only an offer, such as a product, couldn't be sent. */
export const isTextFailed = (state: RootState) => getComposeSending(state) === 'failed' && !compose(state).isTextUnsent;
export const isWriting = (state: RootState) => getComposeText(state).trim() !== '';
/** True if the user would lose something by leaving. A single recipient doesn't count, because it is quickly selected again. */
export const hasUnsentMessage = (state: RootState) =>
  (getComposeSending(state) !== 'inProgress' || compose(state).isTextUnsent === true) &&
  (isWriting(state) || getComposeVoice(state) !== undefined || getSelectedClients(state).length > 1);
