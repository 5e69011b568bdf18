import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Graphs: { screen: lazyScreen(() => import('./screens/GraphScreen'), 'GraphScreen') },
};
