import { createAction } from '@/core/store/action';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';

export const setXolShopServicesFilter = createAction('SET_XOL_SHOP_SERVICES_FILTER', (data: ShopServicesFilter) => ({
  payload: { data },
}));
export const resetXolShopServicesFilter = createAction('RESET_XOL_SHOP_SERVICES_FILTER');

const withCard = (creditCard: StoredPaymentMethod) => ({ payload: { creditCard } });
export const saveShopCreditCardForDuesToday = createAction('SAVE_SHOP_CREDIT_CARD_FOR_DUES_TODAY', withCard);
export const saveShopCreditCardForRecurring = createAction('SAVE_SHOP_CREDIT_CARD_FOR_RECURRING', withCard);
