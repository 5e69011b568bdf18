import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WelcomeVideoUpload: { screen: lazyScreen(() => import('./screens/WelcomeVideoUpload'), 'WelcomeVideoUpload') },
  ProfileVideoUpload: { screen: lazyScreen(() => import('./screens/ProfileVideoUpload'), 'ProfileVideoUpload') },
};
