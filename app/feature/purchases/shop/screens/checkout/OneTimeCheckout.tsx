/*
 * Shows the price of a package and collects what is needed to pay for it. On opening, and whenever
 * the item changes, it requests a preview, which the reducer stores and the component reads back
 * by the item's id. `CheckoutFrame` handles loading, failure and the retry, and the amounts appear
 * only once the preview is there. Nothing is charged here: the parent gets the finished request
 * through `onPay` and chooses the purchase.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TotalDueContainer } from '@/feature/purchases/membership/components/plans/TotalDueContainer';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { previewRequestOf, purchaseRequestOf } from '@/feature/purchases/selfRecharge/requests';
import type {
  PurchaseServiceRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import { getXolPackageDetailsAction } from '@/feature/purchases/shop/actions';
import { formatAmount } from '@/feature/purchases/shop/amounts';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { PaymentRow } from '@/feature/purchases/shop/components/PaymentRow';
import { useXolShopCheckout } from '@/feature/purchases/shop/components/useXolShopCheckout';
import { CheckoutFrame } from '@/feature/purchases/shop/screens/checkout/CheckoutFrame';
import { partsOf } from '@/feature/purchases/shop/screens/checkout/partsOf';
import { getPackagesDetail } from '@/feature/purchases/shop/selectors';
import type { ShopPackage } from '@/feature/purchases/shop/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';

const { amountWithOff, cDueToday, discount, price, subtotal, tax, totalDueToday } = strings.xolShopStrings;
/**
 * Names this checkout both when the card picker opens and when the picked card is forgotten, so
 * both places must use the same value.
 */
const { XOLShopDueTodayCheckoutScreen } = PaymentMethodPickerScreens;

/**
 * The amounts that the price consists of. The redesign shows the subtotal only if there is a discount, because otherwise it
 * equals the price.
 */
const readParts = (preview: ShopPackagePreview, isRedesigned: boolean) => {
  // With a price of 100, a discount of 20 and a tax of 8, the rows are 100, 20 off, 80 and 8.
  // Without the discount the redesign shows 100 and the tax, while the other layout repeats 100 as
  // the subtotal.
  const { discountAmount, discountedPrice, taxAmount } = preview;
  // The price and the subtotal are tested against undefined, so that an amount of 0 still gets its
  // row. A discount or tax of 0 is left out.
  return partsOf([
    preview.price !== undefined && [price, formatAmount(preview.price)],
    discountAmount && [discount, amountWithOff(formatAmount(discountAmount))],
    (discountAmount || !isRedesigned) && discountedPrice !== undefined && [subtotal, formatAmount(discountedPrice)],
    taxAmount && [tax, formatAmount(taxAmount)],
  ]);
};

type Props = {
  sold: ShopPackage | ShopServicePackage;
  buttonText: string;
  /**
   * Called only with a card picked, as the request can't be built without one.
   */
  onPay: (request: PurchaseServiceRequest) => void;
  onBack?: () => void;
  /** Renders the item that is being bought. */
  children: (preview: ShopPackagePreview) => ReactNode;
};

/** The checkout for a one-time purchase. It loads the current price first. */
export const OneTimeCheckout = ({ sold, buttonText, onPay, onBack, children }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { creditCardForDuesToday: card, openPaymentMethodsForDues } = useXolShopCheckout(true);
  const obstacle = useObstacle(card, true);
  useForgetPicked(XOLShopDueTodayCheckoutScreen);
  // Taken from the same request that `load` sends, so it equals the id that the reducer stores.
  const { saleItemID } = previewRequestOf(sold);
  const preview = useAppSelector((state) => getPackagesDetail(state, saleItemID));
  // True as soon as the request is dispatched. This separates the moment before loading, when no
  // error may appear, from a failed request, which leaves the id without a preview and brings up
  // the retry.
  const isAsked = useAppSelector(({ xolShop }) => xolShop.xolPackageDetails?.id === saleItemID);
  // Serves both the first load and the retry. The reducer drops the old preview at this action, so
  // the button stays disabled until a new price arrives.
  const load = () => dispatch(getXolPackageDetailsAction(previewRequestOf(sold)));
  // `load` is a new function on each render. As a dependency of the effect it would send the
  // request again after every render, while the effect event always calls the latest one without
  // being listed.
  const open = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads the price again when the item changes
  useEffect(() => void open(), [saleItemID]);
  return (
    <CheckoutFrame
      button={{
        text: buttonText,
        // Builds the request at the press, with the card that is picked by then.
        onPress: () => card && onPay(purchaseRequestOf(sold, card)),
        disabled: !card,
        obstacle,
      }}
      hasPrice={preview !== undefined}
      isAsked={isAsked}
      onBack={onBack}
      onRetry={load}
    >
      {preview && (
        <>
          {children(preview)}
          <PaymentBox title={cDueToday}>
            <TotalDueContainer
              downPayments={readParts(preview, allowTotalRedesign)}
              downPaymentTotalAmount={formatAmount(preview.taxedFinalPrice)}
              isFolded
              label={totalDueToday}
              testID={TEST_ID.XOL_SHOP.CARD_PRICING_DETAILS}
            />
            <ListDivider />
            <PaymentRow onPress={() => openPaymentMethodsForDues(XOLShopDueTodayCheckoutScreen)} paymentMethod={card} />
          </PaymentBox>
        </>
      )}
    </CheckoutFrame>
  );
};
