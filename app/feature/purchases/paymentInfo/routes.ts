import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { routes as history } from '@/feature/purchases/paymentInfo/screens/history/routes';
import { routes as methods } from '@/feature/purchases/paymentInfo/screens/methods/routes';

export const routes: RouteTable = {
  ...methods,
  ...history,
  PaymentMethodPicker: { screen: lazyScreen(() => import('./screens/PaymentMethodPicker'), 'PaymentMethodPicker') },
};
