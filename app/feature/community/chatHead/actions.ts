import { createAction } from '@/core/store/action';

/* The position of the clients' floating chat head, and whether it is hidden. */

/**
 * Hides the chat head for a screen that needs its space. It comes back once every such screen has dispatched `releaseChatHead`.
 */
export const hideChatHead = createAction('TalkingHeaderShowRequest');
export const releaseChatHead = createAction('TalkingHeaderHideRequest');

export const talkingHeadHeight = createAction<number>('talkingHeadHeight');
export const talkingHeadPosition = createAction<number>('talkingHeadPosition');
export const updateTalkingHeadPosition = createAction<number>('updateTalkingHeadPosition');
