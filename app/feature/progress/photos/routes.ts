import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  PhotoDialog: { screen: lazyScreen(() => import('./screens/PhotoDialog'), 'PhotoDialog') },
  PhotoList: { screen: lazyScreen(() => import('./screens/PhotoList'), 'PhotoList') },
  TakePhoto: { screen: lazyScreen(() => import('./screens/TakePhoto'), 'TakePhoto') },
};
