import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  SendOffer: { screen: lazyScreen(() => import('./screens/SendOffer'), 'SendOffer') },
  ProductShare: { screen: lazyScreen(() => import('./screens/ProductShare'), 'ProductShare') },
  ViewProduct: { screen: lazyScreen(() => import('./screens/ViewProduct'), 'ViewProduct') },
};
