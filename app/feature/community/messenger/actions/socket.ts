import type { SocketEvent } from '@/core/socket/types';
import { createAction } from '@/core/store/action';

/** Opens the real-time socket for whoever is signed in. */
export const webSocketConnect = createAction('WS_CONNECT');
/** Opens it again, unless it is open or opening. */
export const wsCheck = createAction('WS_CHECK');
export const webSocketDisconnect = createAction('WS_DISCONNECT');

/** The line stands again after a while in which nothing was heard. */
export const webSocketReopened = createAction('WS_REOPENED');

// What it tells

const withEvent = (type: string) => createAction(type, (messageEvent: SocketEvent) => ({ payload: { messageEvent } }));
export const receiveNewMessage = withEvent('WS_RECEIVE_NEW_MESSAGE');
/** Somebody has reacted to a message. */
export const addMessageReaction = withEvent('WS_EDIT_THREAD_MESSAGE');
export const newNotification = createAction<SocketEvent>('WS_NEW_NOTIFICATION');
