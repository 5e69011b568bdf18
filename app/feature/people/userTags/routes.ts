import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  UserTags: { screen: lazyScreen(() => import('./screens/UserTags'), 'UserTags') },
};
