import { createAction } from '@/core/store/action';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';

export const setXolShopServicesFilter = createAction('SET_XOL_SHOP_SERVICES_FILTER', (data: ShopServicesFilter) => ({
  payload: { data },
}));
export const resetXolShopServicesFilter = createAction('RESET_XOL_SHOP_SERVICES_FILTER');
