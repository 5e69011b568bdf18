import { strings } from '@/core/strings/strings';
import type { CurrentMembershipPlan, MembershipPlan } from '@/feature/purchases/membership/types';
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
