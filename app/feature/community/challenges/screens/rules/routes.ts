import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ChallengeAddTrainer: { screen: lazyScreen(() => import('./AddTrainer'), 'AddTrainer') },
};
