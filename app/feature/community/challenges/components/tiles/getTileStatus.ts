import { getDateMoment, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { strings } from '@/core/strings/strings';
import type { ChallengeRecord } from '@/feature/community/challenges/types';

const texts = strings.groupChallenges.dashboardTile;

/** What a tile says about a challenge that doesn't run. The start is a day of those who look at it. */
export const getTileStatus = ({ challengeStatus, startDate }: ChallengeRecord) => {
  if (challengeStatus === 'completed') return texts.completed;
  if (challengeStatus !== 'notStarted' || !startDate) return undefined;
  return texts.scheduled(getFormattedDateOnly(getDateMoment(startDate, true)));
};
