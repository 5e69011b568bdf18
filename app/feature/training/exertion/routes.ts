import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  RPE: { screen: lazyScreen(() => import('./screens/RPEScreen'), 'RPEScreen') },
};
