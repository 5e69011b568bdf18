import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  MembershipScreen: { screen: lazyScreen(() => import('./MembershipScreen'), 'MembershipScreen') },
  MembershipScreenReimagine: {
    screen: lazyScreen(() => import('./MembershipScreenReimagine'), 'MembershipScreenReimagine'),
  },
};
