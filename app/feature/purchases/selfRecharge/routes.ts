import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const selfRechargeScreen = { screen: lazyScreen(() => import('./screens/SelfRechargeScreen'), 'SelfRechargeScreen') };
const selfRechargeCheckoutScreen = {
  screen: lazyScreen(() => import('./screens/SelfRechargeCheckoutScreen'), 'SelfRechargeCheckoutScreen'),
};

export const routes: RouteTable = {
  SelfRechargeScreen: selfRechargeScreen,
  SelfRechargeScreenReimagine: selfRechargeScreen,
  SelfRechargeCheckout: selfRechargeCheckoutScreen,
  SelfRechargeCheckoutReimagine: selfRechargeCheckoutScreen,
};
