import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  InAppBannerWebView: {
    screen: lazyScreen(() => import('./screens/InAppBannerWebView'), 'InAppBannerWebView'),
    options: { title: 'News' },
  },
};
