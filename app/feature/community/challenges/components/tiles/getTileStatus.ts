import { getDateMoment, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { strings } from '@/core/strings/strings';
import type { ChallengeRecord } from '@/feature/community/challenges/types';

const texts = strings.groupChallenges.dashboardTile;

/** Returns a tile's text for a challenge that is completed or hasn't started. The start date is in the device's time zone. */
export const getTileStatus = ({ challengeStatus, startDate }: ChallengeRecord) => {
  if (challengeStatus === 'completed') return texts.completed;
  if (challengeStatus !== 'notStarted' || !startDate) return undefined;
  return texts.scheduled(getFormattedDateOnly(getDateMoment(startDate, true)));
};
