import { createAction } from '@/core/store/action';
import type { MessageId } from '@/feature/community/messenger/types';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

const withReaction = (type: string) =>
  createAction(type, (messageId: MessageId, reactionType: ReactionType) => ({ payload: { messageId, reactionType } }));

/** Adds a reaction to a message, or removes it if the user has already added it. */
export const reactToMessage = withReaction('REACT_TO_MESSAGE');
/** Adds a reaction. Dispatched after `reactToMessage` if the user hasn't added this reaction yet. */
export const addMessageReaction = withReaction('ADD_MESSAGE_REACTION');
/** Removes a reaction. Dispatched after `reactToMessage` if the user has already added this reaction. */
export const deleteMessageReaction = createAction(
  'DELETE_MESSAGE_REACTION',
  (messageId: MessageId, reactionId: number) => ({ payload: { messageId, reactionId } }),
);
