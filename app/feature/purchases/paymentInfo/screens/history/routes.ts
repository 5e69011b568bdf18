import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const list = lazyScreen(() => import('./PaymentHistory'), 'PaymentHistory');

export const routes: RouteTable = {
  PaymentHistoryXOL: { screen: list },
  PaymentHistoryReimagined: { screen: list },
  PaymentHistoryInfoXOL: { screen: lazyScreen(() => import('./PaymentHistoryInfo'), 'PaymentHistoryInfo') },
};
