import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  EmailAppSupport: { screen: lazyScreen(() => import('./screens/EmailAppSupport'), 'EmailAppSupport') },
  WatchGettingStartedVideo: {
    screen: lazyScreen(() => import('./screens/WatchGettingStartedVideo'), 'WatchGettingStartedVideo'),
    options: { title: 'Getting started' },
  },
};
