import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  CommentsThread: { screen: lazyScreen(() => import('./screens/CommentsThread'), 'CommentsThread') },
};
