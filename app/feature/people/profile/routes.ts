import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ChangeCalendarVisibility: {
    screen: lazyScreen(() => import('./screens/CalendarVisibilityScreen'), 'CalendarVisibilityScreen'),
  },
  ImageCropper: {
    screen: lazyScreen(() => import('./screens/ProfileIconCropper'), 'ProfileIconCropper'),
    options: { title: 'Profile photo' },
  },
  Profile: { screen: lazyScreen(() => import('./screens/Profile'), 'Profile') },
};
