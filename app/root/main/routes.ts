import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Main: { screen: lazyScreen(() => import('./Main'), 'Main') },
  TrainerMain: { screen: lazyScreen(() => import('./TrainerMain'), 'TrainerMain') },
  SessionMain: { screen: lazyScreen(() => import('./SessionMain'), 'SessionMain') },
};
