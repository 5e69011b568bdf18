/*
 * Sells a service package and starts the booking through the same action. The route's saleItemID
 * selects the package from the store, OneTimeCheckout supplies the preview and the payment
 * request, and payAndBookAction receives that request. The card is built here from the package's
 * own fields, with the final price taken from the preview.
 */
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { payAndBookAction } from '@/feature/purchases/shop/actions';
import { formatAmount } from '@/feature/purchases/shop/amounts';
import { ExpiresOn } from '@/feature/purchases/shop/components/ExpiresOn';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { NotForSale } from '@/feature/purchases/shop/screens/checkout/NotForSale';
import { OneTimeCheckout } from '@/feature/purchases/shop/screens/checkout/OneTimeCheckout';
import { getServicePackages } from '@/feature/purchases/shop/selectors';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The checkout for sessions that pay for an appointment or class. Books it after the payment. */
export const ServicePackagesCheckout = ({ route: { params } }: ScreenProps<'ServicePackagesCheckoutScreen'>) => {
  const dispatch = useDispatch();
  // Service packages spell their key saleItemID, unlike the saleItemId of ordinary packages, and
  // the route parameter follows the same spelling.
  const sold = useAppSelector(getServicePackages).find(({ saleItemID }) => saleItemID === params.saleItemID);
  // Without a match there is nothing to price or pay for, so the checkout isn't mounted.
  if (!sold) return <NotForSale />;
  // The price on the card is the final one with tax, while PackageDetails shows the price before
  // tax. Unlike PackagesCheckout, this passes no onBack, so no abandonment is reported from here.
  return (
    <OneTimeCheckout
      buttonText={strings.xolShopStrings.payAndBook}
      onPay={(request) => dispatch(payAndBookAction(request))}
      sold={sold}
    >
      {({ taxedFinalPrice }) => (
        <GoodsCard name={sold.name}>
          <AnimatedLabel style={goodsText.small}>
            {formatQuantityWithSessions(sold.defaultQuantity).quantityWithSessionText}
          </AnimatedLabel>
          <AnimatedLabel style={goodsText.price}>{formatAmount(taxedFinalPrice)}</AnimatedLabel>
          <ExpiresOn months={sold.expiresInMonths} />
        </GoodsCard>
      )}
    </OneTimeCheckout>
  );
};
