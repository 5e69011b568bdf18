/*
 * Turns the choice of a package or a recurring service into navigation to its checkout, passing
 * only the item's id. The `allowTotalRedesign` flag picks the route. In the classic branch, a
 * usage event with the name, price and location is dispatched before the navigation.
 */
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useAppSelector } from '@/core/store/select';
import type { ShopPackage, ShopRecurringService } from '@/feature/purchases/shop/types';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';
import { getSelectedLocation } from '@/feature/schedule/classes/selectors';

/** Returns the functions that open the checkouts. Only the classic design sends usage events for them. */
export const useShopDoors = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  // Falls back to an empty text without a selected location, because the events take a string.
  const home = useAppSelector(getSelectedLocation)?.locationName ?? '';
  return {
    openPackage: ({ defaultQuantityPrice, name, saleItemId }: ShopPackage) => {
      if (allowTotalRedesign) return dispatch(navigateTo(RouteNames.PackagesCheckoutScreenReimagine, { saleItemId }));
      dispatch(XolShopMixpanelTracker.packageSelectedEvent(name, defaultQuantityPrice, home));
      return dispatch(navigateTo(RouteNames.PackagesCheckoutScreen, { saleItemId }));
    },
    openRecurring: ({ billing, recurringServicePlanId, recurringServicePlanName }: ShopRecurringService) => {
      const params = { recurringServicePlanId };
      if (allowTotalRedesign) return dispatch(navigateTo(RouteNames.RecurringCheckoutScreenReimagine, params));
      // With a `discount` the event gets the price before it: an `extendedPrice` of "$120.00" is
      // reported, not the `invoiceTotal` of "$100.00". Without `billing` the price is `undefined`.
      const price = billing?.discount ? billing.extendedPrice : billing?.invoiceTotal;
      dispatch(XolShopMixpanelTracker.recurringSelectedEvent(recurringServicePlanName, price, home));
      return dispatch(navigateTo(RouteNames.RecurringCheckoutScreen, params));
    },
  };
};
