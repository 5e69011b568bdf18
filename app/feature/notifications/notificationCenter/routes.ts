import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  NotificationCenter: { screen: lazyScreen(() => import('./screens/NotificationCenter'), 'NotificationCenter') },
  NotificationFilter: { screen: lazyScreen(() => import('./screens/NotificationFilter'), 'NotificationFilter') },
  XolNotificationCenter: {
    screen: lazyScreen(() => import('./screens/XolNotificationCenter'), 'XolNotificationCenter'),
  },
};
