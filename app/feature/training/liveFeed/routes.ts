import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  LiveFeedList: { screen: lazyScreen(() => import('./screens/LiveFeedList'), 'LiveFeedList') },
};
