import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  BadgeBoard: { screen: lazyScreen(() => import('./screens/BadgeBoard'), 'BadgeBoard') },
};
