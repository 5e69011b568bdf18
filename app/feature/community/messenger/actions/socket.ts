import type { SocketEvent } from '@/core/socket/types';
import { createAction } from '@/core/store/action';

/** Opens the web socket for the signed-in user. */
export const webSocketConnect = createAction('WS_CONNECT');
/** Opens the web socket again, unless it is open or opening. */
export const wsCheck = createAction('WS_CHECK');
export const webSocketDisconnect = createAction('WS_DISCONNECT');

/** Dispatched when the connection is back after a break, in which events may have been lost. */
export const webSocketReopened = createAction('WS_REOPENED');

// Actions for events that the server has sent

const withEvent = (type: string) => createAction(type, (messageEvent: SocketEvent) => ({ payload: { messageEvent } }));
export const receiveNewMessage = withEvent('WS_RECEIVE_NEW_MESSAGE');
/** Dispatched when somebody has reacted to a message. */
export const addMessageReaction = withEvent('WS_EDIT_THREAD_MESSAGE');
export const newNotification = createAction<SocketEvent>('WS_NEW_NOTIFICATION');
