import { createAction } from '@/core/store/action';

/* Actions that move or hide the clients' floating chat head. */

/**
 * Hides the chat head for a screen that needs its space. The chat head comes back after each of these screens has dispatched
 * `releaseChatHead`.
 */
export const hideChatHead = createAction('TalkingHeaderShowRequest');
export const releaseChatHead = createAction('TalkingHeaderHideRequest');

export const talkingHeadHeight = createAction<number>('talkingHeadHeight');
export const talkingHeadPosition = createAction<number>('talkingHeadPosition');
export const updateTalkingHeadPosition = createAction<number>('updateTalkingHeadPosition');
