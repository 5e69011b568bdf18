/*
 * Answers the membership calls of a club member: details, plans, freezing and cancelling. Handlers
 * start from `findMember` and change the member in place, so later calls see the new state. Calls
 * that preview a step share helpers such as `endOf`, `paymentAfterFreeze` and `lastAccess` with
 * the calls that carry it out, so both work out dates in the same way. Where money is due, checks
 * come before the charge and changes to the membership after it. Dues and fees are calculated in
 * cents and converted to dollars for the answer.
 */
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import {
  type FreezeFrequency,
  FreezeType,
  type MemberCancelDetails,
  type MembershipPlanPage,
  MembershipStatus,
} from '@/feature/purchases/membership/types';
import { type Api, type Call, Refusal } from '../api';
import { beginPlan, centsOf, charge, findMember, findMethod, moveToSlot, overdueOf, settle } from '../clubBilling';
import { drawPdf } from '../seed/attachments';
import type { ClubMember } from '../seed/clubMembers';

/**
 * Gives two decimals as text: 1250 cents become "12.50".
 */
const dollars = (cents: number) => (cents / 100).toFixed(2);

const getDetails = (call: Call) => {
  const member = findMember(call);
  // The amount of last night takes precedence if there is one, so the details can differ from the
  // current dues in `getInvoices`. Without it, the current amount is used.
  const { details, overdueLastNight = overdueOf(member) } = member;
  // No dues are reported as `null`, not as 0.
  return { ...details, overdueAmount: overdueLastNight ? overdueLastNight / 100 : null };
};

// Plans

const getPlans = (call: Call<{ start: number; count: number; promocode?: string }>): MembershipPlanPage => {
  const { details, billing } = findMember(call);
  const { start, count, promocode } = call.body;
  // Without a code, only plans that need none match. With one, only the plans for that code are
  // listed. The input is changed to upper case, so stored codes must be in upper case.
  const plans = call.business.membershipPlans.filter(({ promoCode }) => promoCode === promocode?.toUpperCase());
  // The code is taken off the plans before they are returned.
  const page = plans.slice(start, start + count).map(({ promoCode: _, ...plan }) => plan);
  return {
    plans: page,
    currentMembership: {
      membershipType: details.membershipType,
      nextDueAmount: (details.nextPayment ?? 0).toFixed(2),
      projectedDueAmount: billing.price,
    },
    hasMore: start + count < plans.length,
  };
};

type Checkout = { planId: string; draftAccountInfoId?: string; cardOnFileAccountInfoId: string };
/**
 * Buys a plan with up to two payment methods: the card on file pays today's amount, and the draft
 * account takes the monthly dues. An amount of 0 skips the steps for its method.
 */
const checkout = (call: Call<Checkout>) => {
  const member = findMember(call);
  const { planId, draftAccountInfoId, cardOnFileAccountInfoId } = call.body;
  const plan = call.business.membershipPlans.find((one) => one.planId === planId);
  if (!plan) throw new Refusal(404, 'This plan is not offered any more.', 404);
  if (overdueOf(member)) throw new Refusal(406, 'Please pay your previous dues first.');
  const monthly = centsOf(plan.scheduleTotalAmount);
  // The result is not used. The lookup comes this early so that an unknown draft account is
  // noticed before the card is charged.
  if (monthly) findMethod(member, draftAccountInfoId ?? '');
  const today = centsOf(plan.downPaymentTotalAmount);
  if (today) charge(member, cardOnFileAccountInfoId, today, plan.planName);
  if (monthly) moveToSlot(member, 'ClubBilling', draftAccountInfoId ?? '');
  // For a member whose changes wait until next month, the current plan stays in place for now.
  if (!member.changesNextMonth) beginPlan(member, plan);
  return { code: 0 };
};

// Freezing

const monthsOf: Record<FreezeFrequency, number> = {
  Weekly: 0.25,
  BiWeekly: 0.5,
  Monthly: 1,
  Quarterly: 3,
  SemiAnnually: 6,
  Annually: 12,
};
/**
 * In cents, so `getFreezeConfirmation` shows it as "$10.00".
 */
const FREEZE_FEE = 1000;

/**
 * A freeze begins today, or on the first of next month for members whose changes wait until then.
 */
const startOf = ({ changesNextMonth }: ClubMember) =>
  changesNextMonth ? dayjs().add(1, 'month').startOf('month') : dayjs();
/**
 * The duration counts payment periods, and a month has 30 days here: 2 periods of `BiWeekly` are 2
 * * 0.5 * 30 = 30 days, and 3 of `Monthly` are 90.
 */
const endOf = (member: ClubMember, duration: string) =>
  getAPIFormattedDate(startOf(member).add(Number(duration) * monthsOf[member.billing.frequency] * 30, 'day'));

/**
 * `freeze` compares the reason it receives with `name`, not with `id`.
 */
const reasons = ['Holiday', 'Illness or injury', 'Work', 'Moving house'].map((name, index) => ({
  id: String(index + 1),
  name,
}));

const getFreezeDetails = (call: Call) => {
  const member = findMember(call);
  const { frequency, freezeType, price } = member.billing;
  return {
    pastDueAmount: overdueOf(member) / 100,
    isCashMember: false,
    paymentFrequency: frequency,
    membershipPrice: price,
    freezeType,
    freezeReasons: reasons,
    freezeDurations: [1, 2, 3],
  };
};

const freeze = (call: Call<{ freezeReasonCode: string; duration: string }>) => {
  const member = findMember(call);
  const { freezeReasonCode, duration } = call.body;
  const { billing, changesNextMonth, details, methods } = member;
  if (details.isFrozen) throw new Refusal(406, 'Your membership is frozen already.');
  if (overdueOf(member)) throw new Refusal(406, 'Please pay your previous dues first.');
  // Written as a negated comparison so that a duration that is not a number is refused too, since
  // `NaN > 0` is false.
  if (!reasons.some(({ name }) => name === freezeReasonCode) || !(Number(duration) > 0)) {
    throw new Refusal(406, 'Please choose a reason and a duration.');
  }
  // With this freeze type the fee is charged at once, to the method that pays the club dues. It
  // comes before the changes below, so a charge that throws leaves the membership as it was.
  if (billing.freezeType === FreezeType.Billing) {
    const method = methods.find(({ paymentSlots }) => paymentSlots?.includes('ClubBilling'));
    charge(member, method?.accountInfoId ?? '', FREEZE_FEE, 'Freeze fee');
  }
  const freezeEndDate = endOf(member, duration);
  // Must be saved before `nextPaymentDate` is overwritten with the end of the freeze.
  // `paymentAfterFreeze` needs the old date.
  member.paymentBeforeFreeze = details.nextPaymentDate;
  // If the freeze starts next month, the dates are set now but `isFrozen` stays false.
  Object.assign(details, {
    isFrozen: !changesNextMonth,
    freezeStartDate: getAPIFormattedDate(startOf(member)),
    freezeEndDate,
    nextPaymentDate: freezeEndDate,
  });
  return { code: 0 };
};

/**
 * Returns the later of the old payment date and tomorrow, so a payment that fell within the freeze
 * is due tomorrow and not in the past. The dates are compared as text, which needs a format that
 * sorts by date, with the year first.
 */
const paymentAfterFreeze = ({ paymentBeforeFreeze = '' }: ClubMember) => {
  const tomorrow = getAPIFormattedDate(dayjs().add(1, 'day'));
  return paymentBeforeFreeze > tomorrow ? paymentBeforeFreeze : tomorrow;
};

/**
 * Shared by the preview and the unfreezing, so both refuse a membership that is not frozen.
 */
const findFrozen = (call: Call) => {
  const member = findMember(call);
  if (!member.details.isFrozen) throw new Refusal(406, 'Your membership is not frozen.');
  return member;
};

const getUnfreezeDetails = (call: Call) => {
  const member = findFrozen(call);
  const { freezeStartDate, freezeEndDate, nextPayment } = member.details;
  return {
    freezeStartDate,
    freezeEndDate,
    unfreezeDate: getAPIFormattedDate(dayjs()),
    nextPayment,
    nextPaymentDate: paymentAfterFreeze(member),
  };
};

const unfreeze = (call: Call) => {
  const member = findFrozen(call);
  Object.assign(member.details, {
    isFrozen: false,
    freezeStartDate: null,
    freezeEndDate: null,
    nextPaymentDate: paymentAfterFreeze(member),
  });
  return { code: 0 };
};

// Cancelling

const cancelReasons = [
  'I am moving away',
  'It costs too much',
  'I don’t use it enough',
  'Health',
  'Another reason',
].map((name, index) => ({ cancelCodeId: `C${index + 1}`, name }));

/**
 * Shared by the preview and the cancellation. Since `cancel` changes the status, a second attempt
 * is refused here with `cancelAlreadyPending` and can't charge the fee twice.
 */
const findCancellable = (call: Call) => {
  const member = findMember(call);
  const { isPrimaryMember, membershipStatus } = member.details;
  if (!isPrimaryMember) throw new Refusal(406, 'Not the primary member', RefusalCode.cancelNotPrimary);
  if (membershipStatus !== MembershipStatus.Active) {
    throw new Refusal(406, 'Cancelled already', RefusalCode.cancelAlreadyPending);
  }
  return member;
};

/**
 * Access lasts until the end of next month: cancelling on 10 March gives 30 April.
 */
const lastAccess = () => convertToUtc(dayjs().add(1, 'month').endOf('month'));

const getCancelDetails = (call: Call): MemberCancelDetails => {
  const member = findCancellable(call);
  const fee = member.isGracefulPeriod ? 0 : member.cancelFee;
  // The total is split up only if there is a fee. With dues of 4000 cents and a fee of 5000, the
  // total is "90.00", of which "40.00" are dues and "50.00" the fee.
  return {
    totalDueAmount: dollars(overdueOf(member) + fee),
    ...(fee > 0 && { remainingAmount: dollars(overdueOf(member)), cancelAmount: dollars(fee) }),
    lastAccessDate: lastAccess(),
    cancellationType: member.details.agreementTerm === 'Open' ? 'Open' : 'Installment',
    cancelReasons,
    isGracefulPeriod: member.isGracefulPeriod,
  };
};

type Cancellation = { cancelCodeId: string; cancellationType: string; accountInfoId?: string };
const cancel = (call: Call<Cancellation>) => {
  const member = findCancellable(call);
  const { cancelCodeId, accountInfoId } = call.body;
  if (!cancelReasons.some((reason) => reason.cancelCodeId === cancelCodeId)) {
    throw new Refusal(406, 'The reason is missing', RefusalCode.cancelFailed);
  }
  const fee = member.isGracefulPeriod ? 0 : member.cancelFee;
  const due = overdueOf(member) + fee;
  // With a payment method, the dues and the fee are charged as one sum.
  if (accountInfoId && due) {
    charge(member, accountInfoId, due, 'Cancellation');
    // Only the dues are settled, because the fee was never an open item: of 9000 cents charged
    // with a fee of 5000, 4000 go towards the dues.
    settle(member, due - fee);
  } else if (fee) {
    // Without a payment method the fee becomes an invoice, and existing dues stay open.
    member.invoices.push({ name: 'Cancellation fee', cents: fee });
  }
  // The membership is pending and not ended, since access continues until `lastAccessDate`. No
  // further payment is planned.
  Object.assign(member.details, {
    membershipStatus: MembershipStatus.PendingCancellation,
    lastAccessDate: lastAccess(),
    autoRenew: false,
    autoRenewCancellable: false,
    nextPayment: null,
    nextPaymentDate: null,
  });
  return { code: 0 };
};

/** Returns a PDF in Base64 with line breaks, as in an email. */
const agreementOf = ({ details, memberId }: ClubMember) =>
  drawPdf([
    'Membership agreement',
    `${details.membershipType}, ${details.agreementNumber}`,
    `Member ${memberId} of ${details.clubName}`,
  ])
    .toString('base64')
    .replace(/.{76}/g, '$&\r\n');

export const membershipApi: Api = {
  [paths.getMembership]: getDetails,
  [paths.getInvoices]: (call) => ({ totalOverDueAmount: overdueOf(findMember(call)) / 100 }),
  [paths.getAgreement]: (call) => ({ agreementPDF: agreementOf(findMember(call)) }),
  [paths.getPlans]: getPlans,
  [paths.checkoutPlan]: checkout,
  [paths.getFreezeDetails]: getFreezeDetails,
  // Uses the same helpers as `freeze` but changes nothing, so the client can show the dates and
  // the fee first.
  [paths.getFreezeConfirmation]: (call: Call<{ duration: string }>) => ({
    startDate: getAPIFormattedDate(startOf(findMember(call))),
    endDate: endOf(findMember(call), call.body.duration),
    freezeFee: `$${dollars(FREEZE_FEE)}`,
  }),
  [paths.freeze]: freeze,
  [paths.getUnfreezeDetails]: getUnfreezeDetails,
  [paths.unfreeze]: unfreeze,
  [paths.getCancelDetails]: getCancelDetails,
  [paths.cancel]: cancel,
  [paths.cancelAutoRenew]: (call) => {
    // Turns off the renewal alone. The status and the planned payments stay as they are.
    Object.assign(findMember(call).details, { autoRenew: false, autoRenewCancellable: false });
    return { code: 0 };
  },
};
