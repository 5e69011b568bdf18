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

/** Where nothing is said of today, nothing is due today. A part of it without the total leaves open what is charged. */
const isPriced = ({ downPayments, downPaymentTotalAmount, scheduleTotalAmount }: MembershipPlan) =>
  Boolean(downPaymentTotalAmount || (scheduleTotalAmount && !downPayments.length));

/**
 * The club charges what a plan costs by then. So it is asked right before, and who would pay another price than the one on the
 * screen sees the new one. A plan that is gone is left to the club to refuse.
 */
export const checkPlanPrice$ = (
  planId: string,
  state: RootState,
  { membershipService }: Pick<Services, 'membershipService'>,
): Observable<Action[]> => {
  const { membershipPlans, promoCode } = state.membership;
  const seen = getPlanById(state, planId);
  const count = membershipPlans.length;

  /** The list as far as the plan, which others may have pushed down since. */
  const read$ = (before: MembershipPlan[] = []): Observable<MembershipPlanPage> =>
    membershipService
      .getMembershipPlans$({ start: before.length, count, ...(promoCode && { promocode: promoCode }) })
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

/** What a plan costs today, in dollars. */
export const getDueToday = (state: RootState, planId: string) =>
  extractDollarValue(getPlanById(state, planId)?.downPaymentTotalAmount) ?? 0;
