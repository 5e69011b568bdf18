/*
 * Finds the package from the route's saleItemId in the store and wraps its details in
 * OneTimeCheckout. That component passes a preview to the child function and a request to onPay,
 * which goes into the purchase action unchanged.
 */
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { purchaseShopServiceAction } from '@/feature/purchases/shop/actions';
import { NotForSale } from '@/feature/purchases/shop/screens/checkout/NotForSale';
import { OneTimeCheckout } from '@/feature/purchases/shop/screens/checkout/OneTimeCheckout';
import { PackageDetails } from '@/feature/purchases/shop/screens/checkout/PackageDetails';
import { getPackages } from '@/feature/purchases/shop/selectors';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';

/** The checkout for a package of sessions with a single payment. */
export const PackagesCheckout = ({
  route: { params },
}: ScreenProps<'PackagesCheckoutScreen' | 'PackagesCheckoutScreenReimagine'>) => {
  const dispatch = useDispatch();
  const sold = useAppSelector(getPackages).find(({ saleItemId }) => saleItemId === params.saleItemId);
  // Covers an ID that matches no package in the store, for example while the list is empty. The
  // hooks stay above this return so that they run in the same order on each render.
  if (!sold) return <NotForSale />;
  // Leaving by this path counts as an abandoned checkout and is reported under the package's name.
  const leave = () => {
    dispatch(XolShopMixpanelTracker.packageCheckoutAbandonment(sold.name));
    dispatch(navigateBack());
  };
  return (
    <OneTimeCheckout
      buttonText={strings.xolShopStrings.payNow}
      onBack={leave}
      onPay={(request) => dispatch(purchaseShopServiceAction(request))}
      sold={sold}
    >
      {(preview) => <PackageDetails packageDetail={preview} packageService={sold} />}
    </OneTimeCheckout>
  );
};
