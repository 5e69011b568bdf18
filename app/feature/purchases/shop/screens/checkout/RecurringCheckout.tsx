/*
 * Loads the price of a recurring plan, collects the member's consent and the payment methods, and
 * sends the purchase. Priced owns the loading and keeps the last price, and Checkout turns that
 * price into the form and the payment request. Two keys control what is reset: a new plan ID
 * remounts everything, while new terms remount Checkout alone. The payment needs a loaded plan,
 * both payment methods and confirmed privacy settings.
 */
import { useCallback, useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PrivacySettingsBottomSheet } from '@/feature/purchases/membership/components/privacy/PrivacySettingsBottomSheet';
import { PrivacySettingsTile } from '@/feature/purchases/membership/components/privacy/PrivacySettingsTile';
import { usePrivacySettings } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodPickerScreens, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { getXolRecurringDetailsAction, purchaseRecurringServiceAction } from '@/feature/purchases/shop/actions';
import { shouldShowDueTodayCard, shouldShowMonthlyDueCard } from '@/feature/purchases/shop/amounts';
import { useXolShopCheckout } from '@/feature/purchases/shop/components/useXolShopCheckout';
import { XolRecurringItem } from '@/feature/purchases/shop/components/XolRecurringItem';
import { CheckoutFrame } from '@/feature/purchases/shop/screens/checkout/CheckoutFrame';
import { RecurringDues } from '@/feature/purchases/shop/screens/checkout/RecurringDues';
import { getRecurringDetails } from '@/feature/purchases/shop/selectors';
import { isAutoRenewal } from '@/feature/purchases/shop/sessions';
import type { ShopRecurringPreview } from '@/feature/purchases/shop/types';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';

const { buy, payNow } = strings.xolShopStrings;
const { XOLShopDueTodayCheckoutScreen, XOLShopRecurringPaymentsCheckoutScreen } = PaymentMethodPickerScreens;

type Props = { recurringServicePlanId: string; preview?: ShopRecurringPreview; isAsked: boolean; onRetry: () => void };

/**
 * The preview is undefined until the first price arrives. Until then plan is undefined too, so the
 * frame has no content, and pay does nothing.
 */
const Checkout = ({ recurringServicePlanId, preview, isAsked, onRetry }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { creditCardForDuesToday: today, creditCardForRecurringPayments: later } =
    useXolShopCheckout(allowTotalRedesign);
  // Both obstacles are worked out on each render because hooks can't be called conditionally. The
  // obstacle below decides which of them counts.
  const whyNotToday = useObstacle(today, allowTotalRedesign);
  const whyNotLater = useObstacle(later, allowTotalRedesign);
  const plan = preview?.recurringServices;
  // The autoRenewal key is added just for plans that renew automatically. For others the spread
  // gets false or undefined, which adds no key.
  const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings({
    terms: plan?.webTerms ?? '',
    ...(plan && isAutoRenewal(plan) && { autoRenewal: { isRecurring: true } }),
  });
  const isOutdated = useAppSelector(areMethodsOutdated);
  // In the redesign, the app lets a member try to pay with any card, even an expired one, and the club decides. Only a missing
  // card or an outdated list of cards stops the payment here.
  const mustBeUsable = (isDue: boolean, method?: StoredPaymentMethod) =>
    !method || (isDue && (isOutdated || !allowTotalRedesign));
  // The first obstacle wins, so a problem with today's payment hides one with the recurring
  // payment. Say today's card is expired but present, the list is current and an amount is due:
  // the classic design reports the obstacle, while the redesign skips it. If nothing is due today,
  // an existing card's obstacle is ignored in both designs, but a missing card still counts.
  const obstacle =
    (plan && mustBeUsable(shouldShowDueTodayCard(plan), today) && whyNotToday) ||
    (plan && mustBeUsable(shouldShowMonthlyDueCard(plan), later) && whyNotLater) ||
    undefined;
  // Sends one request with two accounts, one for today's amount and one for the recurring
  // payments. The validationHash comes from the same preview that is on screen, so it belongs to
  // the price the member saw.
  const pay = () => {
    // Both methods are required even if one of the amounts isn't due, because the request carries
    // both account IDs. The check also narrows the types for the lines below.
    if (!plan || !today || !later) return;
    dispatch(
      purchaseRecurringServiceAction({
        accountInfoId: today.accountInfoId,
        recurringServicePlanId,
        validationHash: plan.validationHash,
        recurringAccountInfoId: later.accountInfoId,
      }),
    );
  };
  const leave = () => {
    // Abandonment is reported in the classic design alone, and just when a plan has loaded, since
    // the report needs its name.
    if (plan && !allowTotalRedesign) {
      dispatch(XolShopMixpanelTracker.recurringCheckoutAbandonment(plan.recurringServicePlanName));
    }
    dispatch(navigateBack());
  };
  // The bottom sheet sits outside the frame but shares privacySettingsState with the tile, so the
  // two work on the same consent.
  return (
    <>
      <CheckoutFrame
        button={{
          text: allowTotalRedesign ? payNow : buy,
          onPress: pay,
          disabled: !today || !later || !isPrivacySettingsConfirmed,
          obstacle,
        }}
        hasPrice={preview !== undefined}
        isAsked={isAsked}
        onBack={leave}
        onRetry={onRetry}
      >
        {plan && (
          <>
            <XolRecurringItem isFromCheckout item={plan} />
            <PrivacySettingsTile privacySettingsState={privacySettingsState} />
            <RecurringDues disabled={!isPrivacySettingsConfirmed} plan={plan} />
          </>
        )}
      </CheckoutFrame>
      <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
    </>
  );
};

/**
 * Holds what must outlive a remount of Checkout: the loading, the retry and the last known price.
 */
const Priced = ({ recurringServicePlanId }: { recurringServicePlanId: string }) => {
  const dispatch = useDispatch();
  // The void operator drops the result of dispatch, because React treats what an effect returns as
  // its cleanup function. The stable identity from useCallback keeps the effect below from loading
  // again on each render.
  const load = useCallback(
    () => void dispatch(getXolRecurringDetailsAction({ recurringServicePlanId })),
    [dispatch, recurringServicePlanId],
  );
  useEffect(load, [load]);
  const loaded = useAppSelector((state) => getRecurringDetails(state, recurringServicePlanId));
  // True once the details in the store belong to this plan, so details of another plan don't count
  // as an answer here.
  const isAsked = useAppSelector(({ xolShop }) => xolShop.xolRecurringDetails?.id === recurringServicePlanId);
  // After a refused payment the price is loaded again. Keeps the old price on screen until then.
  const [preview, setPreview] = useState(loaded);
  // This hook runs here and not in Checkout, so a change of terms, which remounts Checkout,
  // doesn't mount it again.
  useForgetPicked(XOLShopDueTodayCheckoutScreen, XOLShopRecurringPaymentsCheckoutScreen);
  // Setting state during render makes React render again at once, before the old price reaches the
  // children. The comparison ends the loop after one extra pass, which needs getRecurringDetails
  // to return the same object while nothing changes. While loaded is undefined during a reload,
  // preview keeps its earlier value.
  if (loaded && loaded !== preview) setPreview(loaded);
  return (
    <Checkout
      isAsked={isAsked}
      // Resets the member's consent when the terms change.
      key={preview?.recurringServices.webTerms}
      onRetry={load}
      preview={preview}
      recurringServicePlanId={recurringServicePlanId}
    />
  );
};

/** The checkout for a service with recurring payments. */
export const RecurringCheckout = ({
  route: { params },
}: ScreenProps<'RecurringCheckoutScreen' | 'RecurringCheckoutScreenReimagine'>) => (
  <Priced key={params.recurringServicePlanId} recurringServicePlanId={params.recurringServicePlanId} />
);
