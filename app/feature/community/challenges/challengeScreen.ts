import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';

/** Opens a challenge. Each has one screen. */
export const getChallengeScreenNavAction = (challenge: number) =>
  navigateTo(RouteNames.ChallengeDetails, { challenge }, `${RouteNames.ChallengeDetails}_${challenge}`);
