/*
 * Shows what a recurring plan costs today and in each billing period, with a payment method for
 * each. RecurringDues turns the plan's purchaseToday and billing parts into rows through partsOf,
 * and Due decides how each section looks in the current design. A press on a payment row opens the
 * method picker under a screen name of its own, which keeps the two choices apart.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { TotalDueContainer } from '@/feature/purchases/membership/components/plans/TotalDueContainer';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import {
  formatAmount,
  getTaxAmountText,
  shouldShowDueTodayCard,
  shouldShowMonthlyDueCard,
} from '@/feature/purchases/shop/amounts';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { PaymentRow } from '@/feature/purchases/shop/components/PaymentRow';
import { useXolShopCheckout } from '@/feature/purchases/shop/components/useXolShopCheckout';
import { partsOf } from '@/feature/purchases/shop/screens/checkout/partsOf';
import type { ShopRecurringPreview } from '@/feature/purchases/shop/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.xolShopStrings;
/**
 * Each section must open the picker with its own name. RecurringCheckout passes the same two names
 * to useForgetPicked.
 */
const { XOLShopDueTodayCheckoutScreen, XOLShopRecurringPaymentsCheckoutScreen } = PaymentMethodPickerScreens;

/**
 * The children are the rows for a due amount. Both designs leave them out when isDue is false.
 */
type DueProps = { title: string; isDue: boolean; children: ReactNode };

/**
 * The amount due today or the recurring amount. If nothing is due, the redesign shows "$0.00" and the classic design shows
 * nothing.
 */
const Due = ({ title, isDue, children }: DueProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // When isDue is false this returns false, which React renders as nothing, so the title
  // disappears together with the box.
  if (!allowTotalRedesign) return isDue && <PaymentBox title={title}>{children}</PaymentBox>;
  // The redesign puts the title above the box, so PaymentBox gets none here. The head stays when
  // nothing is due and then carries the zero amount on its right.
  return (
    <View style={styles.due}>
      <View style={styles.head}>
        <AnimatedLabel accessibilityRole="header" style={styles.heading}>
          {title}
        </AnimatedLabel>
        {!isDue && <AnimatedLabel style={styles.nothing}>{formatAmount(0)}</AnimatedLabel>}
      </View>
      {isDue && <PaymentBox>{children}</PaymentBox>}
    </View>
  );
};

/**
 * RecurringCheckout sets disabled until the privacy settings are confirmed, which blocks both
 * payment rows but leaves the amounts visible.
 */
type Props = { plan: ShopRecurringPreview['recurringServices']; disabled: boolean };

/** The amount due today and the recurring amount, each with its payment method. */
export const RecurringDues = ({ plan, disabled }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // These cards come from the same hook that RecurringCheckout reads for the account IDs it sends.
  const { creditCardForDuesToday, creditCardForRecurringPayments, openPaymentMethodsForDues } =
    useXolShopCheckout(allowTotalRedesign);
  // The empty defaults make each amount of a missing part undefined, and partsOf then drops its
  // row instead of the code failing on a property read.
  const { additionalCatalogItems, billing = {}, purchaseToday = {} } = plan;
  // A part without a total gives no row: with a unitPrice of "$40.00" and no serviceQuantity, the
  // price row appears and the quantity row doesn't. Today's discount needs its own check because
  // the joined text is never empty, so a missing discount would otherwise show up as the word
  // "undefined". The recurring discount is passed as it is, so partsOf can drop it. Additional
  // items add one row each, between the discount and the tax.
  return (
    <>
      <Due isDue={shouldShowDueTodayCard(plan)} title={texts.cDueToday}>
        <TotalDueContainer
          downPayments={partsOf([
            [texts.price, purchaseToday.unitPrice],
            [texts.qty, purchaseToday.serviceQuantity],
            [texts.extendedPrice, purchaseToday.extendedPrice],
            purchaseToday.discount && [texts.discount, `${purchaseToday.discount} ${texts.off}`],
            ...(additionalCatalogItems ?? []).map((item): [string, string] => [
              item.additionalCatalogItemName,
              item.additionalCatalogItemAmount,
            ]),
            [texts.tax, getTaxAmountText({ recurringServices: plan })],
          ])}
          downPaymentTotalAmount={purchaseToday.totalDueTodayAmount}
          isFolded
          label={texts.totalDueToday}
          testID={TEST_ID.XOL_SHOP.CARD_PRICING_DETAILS}
        />
        <ListDivider />
        <PaymentRow
          disabled={disabled}
          onPress={() => openPaymentMethodsForDues(XOLShopDueTodayCheckoutScreen)}
          paymentMethod={creditCardForDuesToday}
        />
      </Due>
      <Due isDue={shouldShowMonthlyDueCard(plan)} title={texts.recurringPayments}>
        <TotalDueContainer
          downPayments={partsOf([
            [texts.price, billing.unitPrice],
            [texts.qty, billing.serviceQuantity],
            [texts.extendedPrice, billing.extendedPrice],
            [texts.discount, billing.discount],
          ])}
          downPaymentTotalAmount={billing.invoiceTotal}
          isFolded
          label={texts.dueBillingFrequency(billing.billingFrequency ?? '')}
          testID={TEST_ID.XOL_SHOP.CARD_PRICING_DETAILS}
        />
        <ListDivider />
        <PaymentRow
          disabled={disabled}
          onPress={() => openPaymentMethodsForDues(XOLShopRecurringPaymentsCheckoutScreen)}
          paymentMethod={creditCardForRecurringPayments}
        />
      </Due>
    </>
  );
};

/**
 * The heading is capitalized by its style, so the strings themselves stay unchanged.
 */
const styles = StyleSheet.create({
  due: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  nothing: { fontSize: 15, lineHeight: 22, color: colorTable.colors.gray3 },
  heading: {
    fontSize: 17,
    lineHeight: 22,
    fontWeight: 'bold',
    textTransform: 'capitalize',
    color: colorTable.colors.dark,
  },
});
