import { createAction } from '@/core/store/action';

/* Where the clients' floating chat head is, and whether it is in the way. */

/** For a screen that needs the room. The head is back once every such screen has released it. */
export const hideChatHead = createAction('TalkingHeaderShowRequest');
export const releaseChatHead = createAction('TalkingHeaderHideRequest');

export const talkingHeadHeight = createAction<number>('talkingHeadHeight');
export const talkingHeadPosition = createAction<number>('talkingHeadPosition');
export const updateTalkingHeadPosition = createAction<number>('updateTalkingHeadPosition');
