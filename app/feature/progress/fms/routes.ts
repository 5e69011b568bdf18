import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  FMS: { screen: lazyScreen(() => import('./screens/FMS'), 'FMS') },
  FMSEdit: { screen: lazyScreen(() => import('./screens/FMSEdit'), 'FMSEdit') },
};
