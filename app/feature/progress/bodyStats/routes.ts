import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  BodyStats: { screen: lazyScreen(() => import('./screens/BodyStats'), 'BodyStats') },
  BodyStatsInfo: { screen: lazyScreen(() => import('./screens/BodyStatsInfo'), 'BodyStatsInfo') },
};
