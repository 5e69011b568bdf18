import { map, mergeMap, type Observable, of } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { saveMembershipPlans } from '@/feature/purchases/membership/actions';
import { getPlanById } from '@/feature/purchases/membership/selectors';
import type { MembershipPlan, MembershipPlanPage } from '@/feature/purchases/membership/types';
import { extractDollarValue } from '@/feature/purchases/shop/amounts';

const { lookAtPrice, priceChanged } = strings.xolShopStrings;

const priceOf = (plan?: MembershipPlan) =>
  JSON.stringify([
    plan?.downPaymentTotalAmount,
    plan?.scheduleTotalAmount,
    plan?.scheduleFrequency,
    plan?.schedules,
    plan?.clubFees,
  ]);

/**
 * Whether the amount due today is known. If the plan has no payments for today, the amount is 0. If it has such payments but no
 * total, the amount is unknown.
 */
const isPriced = ({ downPayments, downPaymentTotalAmount, scheduleTotalAmount }: MembershipPlan) =>
  Boolean(downPaymentTotalAmount || (scheduleTotalAmount && !downPayments.length));

/**
 * Loads the plan's current price just before the payment, because the club charges that price. If it differs from the price on
 * the screen, shows the new price instead of paying. If the plan no longer exists, the server refuses the payment itself.
 */
export const checkPlanPrice$ = (
  planId: string,
  state: RootState,
  { membershipService }: Pick<Services, 'membershipService'>,
): Observable<Action[]> => {
  const { membershipPlans, promoCode } = state.membership;
  const seen = getPlanById(state, planId);
  const count = membershipPlans.length;

  /** Loads plans until this one is found, because it may have moved down in the list. */
  const read$ = (before: MembershipPlan[] = []): Observable<MembershipPlanPage> =>
    membershipService
      .getMembershipPlans$(
        { start: before.length, count, ...(promoCode && { promocode: promoCode }) },
        { isListRequired: true },
      )
      .pipe(
        mergeMap((page) => {
          const held = new Set(before.map((plan) => plan.planId));
          const more = page.plans.filter((plan) => !held.has(plan.planId));
          const plans = [...before, ...more];
          const isOver = !page.hasMore || !more.length || more.some((plan) => plan.planId === planId);
          return isOver ? of({ ...page, plans }) : read$(plans);
        }),
      );

  return read$().pipe(
    map((page) => {
      const plan = page.plans.find((one) => one.planId === planId);
      if (plan && !isPriced(plan)) throw new Error('The answer lacks what the plan costs');
      return plan && priceOf(plan) !== priceOf(seen)
        ? [saveMembershipPlans(page), showInfo(priceChanged, lookAtPrice)]
        : [];
    }),
  );
};

/** The amount of a plan that is due today, in dollars. */
export const getDueToday = (state: RootState, planId: string) =>
  extractDollarValue(getPlanById(state, planId)?.downPaymentTotalAmount) ?? 0;
