import { createAction } from '@/core/store/action';

/* Where the clients' floating chat head is, and whether it is in the way. */

/** The first two are named after the screens' requests: a request to show itself from a screen that needs the room hides the head. */
export const showTalkingHead = createAction('TalkingHeaderShowRequest');
/** Takes such a request back. */
export const hideTalkingHead = createAction('TalkingHeaderHideRequest');

export const talkingHeadHeight = createAction<number>('talkingHeadHeight');
export const talkingHeadPosition = createAction<number>('talkingHeadPosition');
export const updateTalkingHeadPosition = createAction<number>('updateTalkingHeadPosition');
