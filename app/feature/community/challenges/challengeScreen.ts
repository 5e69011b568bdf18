import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ChallengeTab, LevelType } from '@/feature/community/challenges/types';

/** Opens a challenge on one of its tabs. The key makes sure that each challenge has only one screen. */
export const getChallengeScreenNavAction = (challenge: number, screen: ChallengeTab = 'ChallengeView') =>
  navigateTo(RouteNames.ChallengeDetails, { challenge, screen }, `${RouteNames.ChallengeDetails}_${challenge}`);

/**
 * Opens the list of a challenge's participants. With `level`, the list contains only those who share this level or, on a
 * leaderboard, this place.
 */
export const openParticipantList = (challenge: number, level: LevelType | null = null) =>
  navigateTo(
    RouteNames.ChallengeParticipantList,
    { challenge, level, focusSearch: false },
    `${RouteNames.ChallengeParticipantList}_${challenge}_${level ?? 'all'}`,
  );
