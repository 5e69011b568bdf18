/*
 * Builds the usage events of the shop, which callers dispatch like other actions. The event
 * without details is created once, when the module loads. The others are functions, because their
 * details depend on the item.
 */
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';

/** Usage events of the shop. */
export const XolShopMixpanelTracker = {
  touchStorefrontWidget: qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_STOREFRONT_WIDGET_TOUCH),
  recurringCheckoutAbandonment: (name: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_RECURRING_PURCHASE_ABANDONMENT, { name }),
  packageCheckoutAbandonment: (name: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_PACKAGE_PURCHASE_ABANDONMENT, { name }),
  packageSelectedEvent: (name: string, price: number | undefined, homeLocation: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_PACKAGE_SELECTED, { name, price, homeLocation }),
  // The price is a text such as "$1,200.00" here, but a number in `packageSelectedEvent`, because
  // the two kinds of items store their amounts differently.
  recurringSelectedEvent: (name: string, price: string | undefined, homeLocation: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_RECURRING_SELECTED, { name, price, homeLocation }),
  packagePurchaseSuccessful: (name: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_PACKAGE_PURCHASE_SUCCESSFUL, { name, type: 'package' }),
  // `type` distinguishes this purchase from that of a package.
  recurringPurchaseSuccessful: (name: string) =>
    qlUsageThrowEvent(EVENT_ACTION.XOL_SHOP_RECURRING_PURCHASE_SUCCESSFUL, { name, type: 'RS' }),
};
