import { strings } from '@/core/strings/strings';
import type { CurrentMembershipPlan, MembershipPlan, PlanDownPayment } from '@/feature/purchases/membership/types';
import { extractDollarValue, formatAmount } from '@/feature/purchases/shop/amounts';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

const { dueToday, nextInvoiceAmount } = strings.membershipPlanManagement;

/** The amount, or `undefined` if it is zero. */
const amountOf = (text?: string) => (text && !/^\$?0\.00$/.test(text) ? text : undefined);

/** The amount of the next invoice of the member's plan, without a dollar sign. */
export const getPlanAmount = ({ nextDueAmount, projectedDueAmount }: CurrentMembershipPlan) =>
  amountOf(nextDueAmount) ?? amountOf(projectedDueAmount) ?? '';

/**
 * The price to show for a plan: the recurring amount if there is one, otherwise the amount due today, otherwise the total of
 * the contract.
 */
export const getPlanAmountForOtherMembershipPlans = (plan: MembershipPlan) =>
  amountOf(plan.scheduleTotalAmount) ?? amountOf(plan.downPaymentTotalAmount) ?? plan.totalContractValue ?? '';

/** The label of the price that `getPlanAmountForOtherMembershipPlans` returns. */
export const getPlanAmountFrequency = (plan: MembershipPlan) => {
  if (amountOf(plan.scheduleTotalAmount) && plan.scheduleFrequency) return plan.scheduleFrequency;
  return amountOf(plan.downPaymentTotalAmount) ? capitalizeFirstLetterOfString(dueToday) : nextInvoiceAmount;
};

/** The amounts due today without tax, and the tax as the last amount. Their sum is the total. */
export const getUntaxedParts = (downPayments: PlanDownPayment[]) => {
  const parts = downPayments.map(({ name, subTotal, total }) => ({ name, total: subTotal ?? total }));
  const sum = (amounts: PlanDownPayment[]) =>
    amounts.reduce((dollars, { total }) => dollars + (extractDollarValue(total) ?? 0), 0);
  const tax = sum(downPayments) - sum(parts);
  return tax < 0.005 ? parts : [...parts, { name: strings.xolShopStrings.tax, total: formatAmount(tax) }];
};

/** The lines of a plan's description, as plain text. */
export const getPlainDescriptions = ({ agreementDescriptionDecoded = '' }: MembershipPlan) =>
  agreementDescriptionDecoded
    .replace(/<[^>]*>/g, '')
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&amp;', '&')
    .split(/\r?\n/)
    .filter((line) => line.trim());

/** Whether the plan has recurring payments, which need a payment method. */
export const hasRecurringPayments = ({ schedules, scheduleTotalAmount }: MembershipPlan) =>
  schedules.length > 0 || amountOf(scheduleTotalAmount) !== undefined;
