/*
 * Shows the price of a plan, collects what is still missing and sends the request to join. The
 * plan, the answers, the payment details and the agreement come from the store; the screen itself
 * only remembers whether the guest has tried to pay. On each render, `findMissing` looks for the
 * first obstacle. Pressing the button either shows that obstacle or builds the request with
 * `transformObject` and dispatches it.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { agreeToPlan, convertProspectPaymentMethodAction } from '@/feature/purchases/convertProspect/actions';
import { ProspectPayment } from '@/feature/purchases/convertProspect/components/ProspectPayment';
import { SchedulePayments } from '@/feature/purchases/convertProspect/components/SchedulePayments';
import { isBankAccount, transformObject } from '@/feature/purchases/convertProspect/request';
import {
  getAgreed,
  getConvertProspectFormValues,
  getDemographicFields,
  getDueTodayPaymentDetails,
  getRecurringPaymentDetails,
} from '@/feature/purchases/convertProspect/selectors';
import { type DemographicAnswers, FieldOptionCode } from '@/feature/purchases/convertProspect/types';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { ClubPayments } from '@/feature/purchases/membership/components/plans/ClubPayments';
import { PlanNameContainer } from '@/feature/purchases/membership/components/plans/PlanNameContainer';
import { TotalDueContainer } from '@/feature/purchases/membership/components/plans/TotalDueContainer';
import { PrivacySettingsBottomSheet } from '@/feature/purchases/membership/components/privacy/PrivacySettingsBottomSheet';
import {
  PrivacySettingsTile,
  policyTitles,
} from '@/feature/purchases/membership/components/privacy/PrivacySettingsTile';
import { usePrivacySettings } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { usePrivacySettingsSetupForMembership } from '@/feature/purchases/membership/components/privacy/usePrivacySettingsSetupForMembership';
import { hasRecurringPayments } from '@/feature/purchases/membership/plans';
import { getPlanById } from '@/feature/purchases/membership/selectors';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { extractDollarValue } from '@/feature/purchases/shop/amounts';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const {
  checkoutTitle,
  clubFees,
  dueToday: dueTodayTitle,
  pay: payText,
  recurringPayments,
} = strings.membershipPlanManagement;
const { agreementMissing, cardMissing, methodMissing } = strings.convertProspect;

/**
 * Separate from the screen below, so that its hooks and calculations can rely on a plan and
 * answers that exist.
 */
const Checkout = ({ plan, answers }: { plan: MembershipPlan; answers: DemographicAnswers }) => {
  const dispatch = useDispatch();
  const cardToday = useAppSelector(getDueTodayPaymentDetails);
  const entered = useAppSelector(getRecurringPaymentDetails);
  // The club turns on the marketing choice by including this code among its questions. While no
  // questions are loaded, the choice is off.
  const withMarketingPreferences = useAppSelector(
    (state) =>
      getDemographicFields(state, plan.planId)?.some(
        ({ fieldOptionCode }) => fieldOptionCode === FieldOptionCode.marketingPreferences,
      ) ?? false,
  );
  const setup = usePrivacySettingsSetupForMembership({ planId: plan.planId, withMarketingPreferences });
  const agreed = useAppSelector((state) => getAgreed(state, plan.planId));
  // A value and its setter, as from `useState`, but kept in the store by plan. What the guest
  // agreed to for one plan is stored with that plan's id.
  const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings(setup, [
    agreed,
    (next) => dispatch(agreeToPlan(plan.planId, next)),
  ]);
  // Until the first press, the button names no obstacle, so the guest isn't met with an error on
  // arrival.
  const [isTried, setTried] = useState(false);

  // An amount of zero counts as nothing due, so no card is asked for today.
  const isDueToday = Boolean(extractDollarValue(plan.downPaymentTotalAmount));
  const isRecurring = hasRecurringPayments(plan);
  // The guest may have entered the payment method for another plan, so this plan may not accept it. Plans with the value "CCD"
  // accept only cards, and plans with "EFT" only bank accounts.
  const refused = entered && isBankAccount(entered) ? 'CCD' : 'EFT';
  // With a bank account entered, `refused` is "CCD", so a "CCD" plan gets no method and the guest
  // must add one. A plan with "EFT" or another value keeps the account. The stored details aren't
  // changed, so they still work for a plan that accepts them.
  const method = plan.paymentMethod === refused ? undefined : entered;

  // Returns only the first obstacle, in the order of the page: today's card, the recurring method,
  // then the agreements.
  const findMissing = () => {
    if (isDueToday && !cardToday) return cardMissing;
    if (isRecurring && !method) return methodMissing;
    if (isPrivacySettingsConfirmed) return undefined;
    // Names the terms first. Auto-renewal is named only after the terms are confirmed.
    return agreementMissing(policyTitles[privacySettingsState.confirmed.terms ? 'autoRenewal' : 'terms']);
  };
  // Calculated again on each render, so after the guest adds a card, the button goes on to the
  // next obstacle without another press.
  const missing = findMissing();

  const join = () => {
    setTried(true);
    if (missing) return;
    // Payments are passed on only if this plan needs them. A card left in the store from another
    // plan isn't sent when nothing is due today. Without the marketing choice the value is
    // `undefined`, which `transformObject` removes, while a refusal stays in the request as
    // `false`.
    const data = transformObject({
      plan,
      answers,
      marketingPreferences: withMarketingPreferences ? privacySettingsState.confirmed.marketingPreferences : undefined,
      dueToday: isDueToday ? cardToday : undefined,
      recurring: isRecurring ? method : undefined,
    });
    dispatch(convertProspectPaymentMethodAction({ data }));
  };
  // Shown in one place only: with the recurring payments if there are any, otherwise in a box of
  // their own.
  const fees = plan.clubFees.map((fee) => <ClubPayments clubPayment={fee} isFromConvert key={fee.feeName} />);
  return (
    <>
      <MembershipFrame
        // The button says what is missing, because the place to add it may be scrolled out of view.
        button={{ text: payText, onPress: join, obstacle: isTried ? missing : undefined }}
        title={checkoutTitle}
      >
        <PlanNameContainer memberShipPlan={plan} />
        <PaymentBox title={dueTodayTitle}>
          <TotalDueContainer
            downPayments={plan.downPayments}
            downPaymentTotalAmount={plan.downPaymentTotalAmount}
            isFromConvert
          />
          {isDueToday && <ProspectPayment transaction={cardToday} type="dueToday" />}
        </PaymentBox>
        {isRecurring && (
          <PaymentBox title={recurringPayments}>
            {plan.schedules.map((payment) => (
              <SchedulePayments key={payment.profitCenter} schedulePayment={payment} />
            ))}
            {fees}
            <ProspectPayment accepted={plan.paymentMethod} transaction={method} type="recurring" />
          </PaymentBox>
        )}
        {!isRecurring && fees.length > 0 && <PaymentBox title={clubFees}>{fees}</PaymentBox>}
        <PrivacySettingsTile privacySettingsState={privacySettingsState} />
      </MembershipFrame>
      <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
    </>
  );
};

/** The checkout where a guest sees the price of a membership, agrees to its terms and joins. */
export const ConvertProspectCheckout = ({
  route: { params },
}: ScreenProps<'ConvertProspectCheckoutScreen' | 'ConvertProspectCheckoutScreenReimagine'>) => {
  // Hooks must run on each render in the same order, so this call stays above the early return.
  useWorkflowRoute('convertProspect_checkout_route');
  const plan = useAppSelector((state) => getPlanById(state, params.planId));
  const answers = useAppSelector(getConvertProspectFormValues);
  // Both can be missing, for example if the plan's id is no longer known or no form has been
  // completed. The guest then sees a notice under the same title instead of a checkout.
  if (plan && answers) return <Checkout answers={answers} plan={plan} />;
  return (
    <MembershipFrame title={checkoutTitle}>
      <NullScreen type={NullScreen.Type.DeletedEntry} />
    </MembershipFrame>
  );
};
