import { createAction } from '@/core/store/action';
import type { MessageId } from '@/feature/community/messenger/types';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

const withReaction = (type: string) =>
  createAction(type, (messageId: MessageId, reactionType: ReactionType) => ({ payload: { messageId, reactionType } }));

/** Gives a reaction, or takes it back if the user has given it. */
export const reactToMessage = withReaction('REACT_TO_MESSAGE');
/** The two things that it can come to. */
export const addMessageReaction = withReaction('ADD_MESSAGE_REACTION');
export const deleteMessageReaction = createAction(
  'DELETE_MESSAGE_REACTION',
  (messageId: MessageId, reactionId: number) => ({ payload: { messageId, reactionId } }),
);
