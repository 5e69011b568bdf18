import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ChallengeTab, LevelType } from '@/feature/community/challenges/types';

/** Opens a challenge. Each has one screen, whose tab in front may have been another one before. */
export const getChallengeScreenNavAction = (challenge: number, screen: ChallengeTab = 'ChallengeView') =>
  navigateTo(RouteNames.ChallengeDetails, { challenge, screen }, `${RouteNames.ChallengeDetails}_${challenge}`);

/** Opens the list of all who take part, or of those on one level. */
export const openParticipantList = (challenge: number, level: LevelType | null = null) =>
  navigateTo(
    RouteNames.ChallengeParticipantList,
    { challenge, level, focusSearch: false },
    `${RouteNames.ChallengeParticipantList}_${challenge}_${level ?? 'all'}`,
  );
