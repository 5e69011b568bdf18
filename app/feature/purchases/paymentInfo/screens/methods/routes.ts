import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const list = lazyScreen(() => import('./PaymentMethods'), 'PaymentMethods');

export const routes: RouteTable = {
  PaymentInfoXOL: { screen: list },
  PaymentInfoReimagined: { screen: list },
  PaymentInfo: { screen: lazyScreen(() => import('./PaymentInfo'), 'PaymentInfo') },
  PaymentMethodInfoXOL: { screen: lazyScreen(() => import('./PaymentMethodInfo'), 'PaymentMethodInfo') },
  AddXOLPaymentMethod: { screen: lazyScreen(() => import('./AddXOLPaymentMethod'), 'AddXOLPaymentMethod') },
  UpdateXOLPaymentMethod: { screen: lazyScreen(() => import('./UpdateXOLPaymentMethod'), 'UpdateXOLPaymentMethod') },
};
