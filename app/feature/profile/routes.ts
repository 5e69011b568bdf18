import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ImageCropper: { screen: lazyScreen(() => import('./screens/ProfileIconCropper'), 'ProfileIconCropper') },
};
