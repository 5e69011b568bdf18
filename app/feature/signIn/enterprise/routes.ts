import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  EnterpriseHarbrookLogin: {
    screen: lazyScreen(() => import('./screens/LoginEnterprise'), 'LoginEnterprise'),
    options: { title: 'Sign in' },
  },
};
