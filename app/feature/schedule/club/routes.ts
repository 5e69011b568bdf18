import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  FindClub: { screen: lazyScreen(() => import('./screens/FindClub'), 'FindClub') },
};
