import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

export const addReactionPicture = require('@/assets/made/reactions/addReaction.png');

export const reactionPictures: Record<ReactionType, number> = {
  cheer: require('@/assets/made/reactions/cheer.png'),
  highFive: require('@/assets/made/reactions/highFive.png'),
  taunts: require('@/assets/made/reactions/taunts.png'),
  confetti: require('@/assets/made/reactions/confetti.png'),
  thumbsUp: require('@/assets/made/reactions/thumbsUp.png'),
  thumbsDown: require('@/assets/made/reactions/thumbsDown.png'),
};

/** Screen readers read these names instead of the images. */
export const reactionNames: Record<ReactionType, string> = {
  cheer: 'Cheer',
  highFive: 'High five',
  taunts: 'Tease',
  confetti: 'Confetti',
  thumbsUp: 'Thumbs up',
  thumbsDown: 'Thumbs down',
};
