import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  SeeAllClassScreen: { screen: lazyScreen(() => import('./screens/SeeAllClassScreen'), 'SeeAllClassScreen') },
  ClassOfferingDetailScreen: {
    screen: lazyScreen(() => import('./screens/ClassOfferingDetailScreen'), 'ClassOfferingDetailScreen'),
  },
};
