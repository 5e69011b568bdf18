import { urlScheme } from '@/core/server/endpoints';

/** Returns the image source for the file of a challenge's picture. */
export const getImageSource = (fileID: number) => ({ uri: `${urlScheme.host}/file/getFile?id=${fileID}` });

export const challengeImages = {
  add: require('@/assets/made/challenges/add.png'),
  participants: require('@/assets/made/challenges/participants.png'),
  leaveChallenge: require('@/assets/made/challenges/leaveChallenge.png'),
  addParticipant: require('@/assets/made/challenges/addParticipant.png'),
  question: require('@/assets/made/challenges/question.png'),
  users: require('@/assets/made/challenges/users.png'),
  finishFlag: require('@/assets/made/challenges/finishFlag.png'),
  tag: require('@/assets/made/challenges/tag.png'),
};
