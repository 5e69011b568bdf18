import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ChallengeAddParticipants: { screen: lazyScreen(() => import('./AddParticipants'), 'AddParticipants') },
  ChallengeAddParticipantsByTag: {
    screen: lazyScreen(() => import('./AddParticipantsByTag'), 'AddParticipantsByTag'),
  },
};
