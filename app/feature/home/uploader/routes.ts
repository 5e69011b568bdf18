import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  UploaderScreeen: { screen: lazyScreen(() => import('./screens/UploaderScreeen'), 'UploaderScreeen') },
};
