import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { checkoutMembershipPlan } from '@/feature/purchases/membership/actions';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { ClubPayments } from '@/feature/purchases/membership/components/plans/ClubPayments';
import { PlanNameContainer } from '@/feature/purchases/membership/components/plans/PlanNameContainer';
import { SchedulePayments } from '@/feature/purchases/membership/components/plans/SchedulePayments';
import { TotalDueContainer } from '@/feature/purchases/membership/components/plans/TotalDueContainer';
import { PrivacySettingsBottomSheet } from '@/feature/purchases/membership/components/privacy/PrivacySettingsBottomSheet';
import { PrivacySettingsTile } from '@/feature/purchases/membership/components/privacy/PrivacySettingsTile';
import { usePrivacySettings } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { usePrivacySettingsSetupForMembership } from '@/feature/purchases/membership/components/privacy/usePrivacySettingsSetupForMembership';
import { hasRecurringPayments } from '@/feature/purchases/membership/plans';
import { PaymentChoice } from '@/feature/purchases/membership/screens/plans/PaymentChoice';
import {
  getCardForDuesToday,
  getCardForRecurringPayments,
  getPlanById,
} from '@/feature/purchases/membership/selectors';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { extractDollarValue } from '@/feature/purchases/shop/amounts';
import { showChangeMemberhsipPlanConfirmationAlert } from '@/ui/dialogs/alertDialogs';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membershipPlanManagement;
const { cardMissing, methodMissing } = strings.convertProspect;
const { XOLMembershipDueTodayCheckoutScreen, XOLMembershipRecurringPaymentsCheckoutScreen } =
  PaymentMethodPickerScreens;

const Title = ({ text, note }: { text: string; note?: string }) => (
  <View>
    <AnimatedLabel accessibilityRole="header" style={styles.title}>
      {text}
    </AnimatedLabel>
    {note && <AnimatedLabel style={styles.note}>{note}</AnimatedLabel>}
  </View>
);

/** The price of the plan, its terms and the payment methods. */
const Checkout = ({ plan }: { plan: MembershipPlan }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const cardToday = useAppSelector(getCardForDuesToday);
  const recurringMethod = useAppSelector(getCardForRecurringPayments);
  const [missed, setMissed] = useState({ today: false, recurring: false });
  const setup = usePrivacySettingsSetupForMembership({ planId: plan.planId });
  const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings(setup);
  const isRecurring = hasRecurringPayments(plan);
  const whyNotToday = useObstacle(cardToday);
  const whyNotLater = useObstacle(recurringMethod, true);
  const isOutdated = useAppSelector(areMethodsOutdated);
  // In the classic design a payment method can be selected only after the terms are accepted.
  const isLocked = !allowTotalRedesign && !isPrivacySettingsConfirmed;
  // Shown if the member presses the button without having selected a payment method. It appears beside the payment and beside
  // the button, because the payment may be scrolled out of view.
  const noCard = extractDollarValue(plan.downPaymentTotalAmount) ? cardMissing : texts.paymentCardNotSelectedError;
  const lack =
    (cardToday || isOutdated ? whyNotToday : missed.today && noCard) ||
    (isRecurring && (recurringMethod ? whyNotLater : missed.recurring && methodMissing)) ||
    undefined;

  const buy = (cardId: string) =>
    dispatch(checkoutMembershipPlan(plan.planId, isRecurring ? recurringMethod?.accountInfoId : undefined, cardId));
  const pay = () => {
    if (!cardToday) return setMissed({ ...missed, today: true });
    if (isRecurring && !recurringMethod) return setMissed({ ...missed, recurring: true });
    showChangeMemberhsipPlanConfirmationAlert(
      () => buy(cardToday.accountInfoId),
      texts.changePlan,
      texts.sureToSelectPlan,
    );
  };
  const isChosen = cardToday && (recurringMethod || !isRecurring);
  const fees = plan.clubFees.map((fee) => <ClubPayments clubPayment={fee} key={fee.feeName} />);
  return (
    <>
      <MembershipFrame
        button={{
          text: texts.pay,
          onPress: pay,
          disabled: isChosen && !isPrivacySettingsConfirmed,
          obstacle: lack && isLocked ? texts.termsMissing : lack,
        }}
        title={texts.checkoutTitle}
      >
        <PlanNameContainer memberShipPlan={plan} />
        <View>
          <Title note={texts.dueTodayDescription} text={texts.dueToday} />
          <TotalDueContainer downPaymentTotalAmount={plan.downPaymentTotalAmount} downPayments={plan.downPayments} />
          <PaymentChoice
            disabled={isLocked}
            isMissed={missed.today}
            method={cardToday}
            onOpen={() => setMissed({ ...missed, today: false })}
            screenType={XOLMembershipDueTodayCheckoutScreen}
          />
        </View>
        {isRecurring && (
          <View>
            <Title note={texts.recurringPaymentsDescription} text={texts.recurringPayments} />
            {plan.schedules.map((payment) => (
              <SchedulePayments key={payment.profitCenter} schedulePayment={payment} />
            ))}
            {fees}
            <PaymentChoice
              disabled={isLocked}
              isMissed={missed.recurring}
              method={recurringMethod}
              onOpen={() => setMissed({ ...missed, recurring: false })}
              screenType={XOLMembershipRecurringPaymentsCheckoutScreen}
              takesBankAccounts
            />
          </View>
        )}
        {!isRecurring && fees.length > 0 && (
          <View>
            <Title text={texts.clubFees} />
            {fees}
          </View>
        )}
        <PrivacySettingsTile privacySettingsState={privacySettingsState} />
      </MembershipFrame>
      <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
    </>
  );
};

/** The checkout where a member confirms a change of plan. */
export const CheckoutMembershipPlanScreen = ({
  route: { params },
}: ScreenProps<'CheckoutMembershipPlanScreen' | 'CheckoutMembershipPlanScreenReimagine'>) => {
  const plan = useAppSelector((state) => getPlanById(state, params.planId));
  if (plan) return <Checkout plan={plan} />;
  return (
    <MembershipFrame title={texts.checkoutTitle}>
      <NullScreen type={NullScreen.Type.DeletedEntry} />
    </MembershipFrame>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  title: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: dark },
  note: { fontSize: 13, lineHeight: 20, color: gray3 },
});
