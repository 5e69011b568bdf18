import { strings } from '@/core/strings/strings';
import type { CurrentMembershipPlan, MembershipPlan, PlanDownPayment } from '@/feature/purchases/membership/types';
import { extractDollarValue, formatAmount } from '@/feature/purchases/shop/amounts';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

const { dueToday, nextInvoiceAmount } = strings.membershipPlanManagement;

/** The text, unless it says that there is nothing to pay. */
const amountOf = (text?: string) => (text && !/^\$?0\.00$/.test(text) ? text : undefined);

/** The next invoice of the member's plan, without a dollar sign. */
export const getPlanAmount = ({ nextDueAmount, projectedDueAmount }: CurrentMembershipPlan) =>
  amountOf(nextDueAmount) ?? amountOf(projectedDueAmount) ?? '';

/** The price of a plan on offer: what recurs, else what is due today, else all of it. */
export const getPlanAmountForOtherMembershipPlans = (plan: MembershipPlan) =>
  amountOf(plan.scheduleTotalAmount) ?? amountOf(plan.downPaymentTotalAmount) ?? plan.totalContractValue ?? '';

/** What stands beside that price. */
export const getPlanAmountFrequency = (plan: MembershipPlan) => {
  if (amountOf(plan.scheduleTotalAmount) && plan.scheduleFrequency) return plan.scheduleFrequency;
  return amountOf(plan.downPaymentTotalAmount) ? capitalizeFirstLetterOfString(dueToday) : nextInvoiceAmount;
};

/** What is paid today, before tax, and the tax: without it, the parts would come to less than the total above them. */
export const getUntaxedParts = (downPayments: PlanDownPayment[]) => {
  const parts = downPayments.map(({ name, subTotal, total }) => ({ name, total: subTotal ?? total }));
  const sum = (amounts: PlanDownPayment[]) =>
    amounts.reduce((dollars, { total }) => dollars + (extractDollarValue(total) ?? 0), 0);
  const tax = sum(downPayments) - sum(parts);
  return tax < 0.005 ? parts : [...parts, { name: strings.xolShopStrings.tax, total: formatAmount(tax) }];
};

/** What a plan includes, line by line. */
export const getPlainDescriptions = ({ agreementDescriptionDecoded = '' }: MembershipPlan) =>
  agreementDescriptionDecoded
    .replace(/<[^>]*>/g, '')
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&amp;', '&')
    .split(/\r?\n/)
    .filter((line) => line.trim());

/** Is there anything to pay regularly, and so a method to choose for it? */
export const hasRecurringPayments = ({ schedules, scheduleTotalAmount }: MembershipPlan) =>
  schedules.length > 0 || amountOf(scheduleTotalAmount) !== undefined;
