/*
 * Registers one lazily loaded screen under two route names, so both names open the same component.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const shopServicesScreen = { screen: lazyScreen(() => import('./ShopServicesScreen'), 'ShopServicesScreen') };

export const routes: RouteTable = {
  ShopServicesScreen: shopServicesScreen,
  ShopServicesScreenReimagine: shopServicesScreen,
};
