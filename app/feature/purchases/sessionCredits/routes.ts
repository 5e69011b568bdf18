import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  SessionCredit: { screen: lazyScreen(() => import('./screens/SessionCredit'), 'SessionCredit') },
  MyPurchase: { screen: lazyScreen(() => import('./screens/MyPurchase'), 'MyPurchase') },
  SessionBalanceReimagine: { screen: lazyScreen(() => import('./screens/SessionBalance'), 'SessionBalance') },
  GiftSessionCredits: { screen: lazyScreen(() => import('./screens/GiftSessionCredits'), 'GiftSessionCredits') },
};
