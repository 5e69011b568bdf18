import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  CheckInHistory: { screen: lazyScreen(() => import('./screens/CheckInHistoryWrapper'), 'CheckInHistoryWrapper') },
};
