import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { routes as addRoutes } from '@/feature/community/challenges/screens/add/routes';
import { routes as rulesRoutes } from '@/feature/community/challenges/screens/rules/routes';

export const routes: RouteTable = {
  ChallengeList: { screen: lazyScreen(() => import('./screens/ChallengeList'), 'ChallengeList') },
  ChallengeDetails: {
    screen: lazyScreen(() => import('./screens/ChallengeDetails'), 'ChallengeDetails'),
    options: { title: 'Challenge' },
  },
  ChallengeParticipantList: {
    screen: lazyScreen(() => import('./screens/ParticipantList'), 'ParticipantList'),
    options: { title: 'Participants' },
  },
  ...rulesRoutes,
  ...addRoutes,
};
