import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ResetPassword: { screen: lazyScreen(() => import('./screens/ResetPassword'), 'ResetPassword') },
};
