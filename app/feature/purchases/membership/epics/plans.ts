import { concat, defer, EMPTY, exhaustMap, map, mergeMap, of, takeUntil } from 'rxjs';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, getReason, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, inPlaceOf, isInPlace, switchLoad } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  appendMembershipPlans,
  checkoutMembershipPlan,
  fetchMoreMembershipPlansAction,
  getMembership,
  getMembershipPlansAction,
  saveMembershipPlans,
  savePromoCode,
  toggleLoading,
  toggleMoreLoading,
} from '@/feature/purchases/membership/actions';
import { withLoader } from '@/feature/purchases/membership/epics/answers';
import { checkPlanPrice$, getDueToday } from '@/feature/purchases/membership/newPrice';
import {
  getHeldPlans,
  getPlanById,
  getMembership as getSeenMembership,
} from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';

const texts = strings.membershipPlanManagement;
const { inYourName, membershipChanged, planByNow } = strings.xolShopStrings;
const PAGE = 6;

/**
 * Loads the membership plans. An invalid promo code leaves the list as it is. If the membership isn't loaded yet, as for
 * guests, loads it too, because it contains the club's name and the overdue amount.
 */
const getMembershipPlansEpic: Epic = (actions, { getState }, { membershipService }) =>
  actions.pipe(
    ofType(getMembershipPlansAction),
    switchLoad(toggleLoading, (asked) => {
      const { promoCode } = asked.payload;
      const held = getHeldPlans(getState());
      const page$ = membershipService.getMembershipPlans$({
        start: 0,
        // A silent load requests at least as many plans as the list has now, because the user may be buying one of the last.
        count: Math.max(isInPlace(asked) ? (held?.length ?? 0) : 0, PAGE),
        ...(promoCode && { promocode: promoCode }),
      });
      return concat(
        page$.pipe(
          mergeMap((page) =>
            promoCode && !page.plans.length
              ? [showInfo('', texts.invalidPromoCode)]
              : [saveMembershipPlans(page), ...(promoCode ? [savePromoCode(promoCode)] : [])],
          ),
          inPlaceOf(asked, held, {
            progress: toggleLoading,
            fail: (failure) => [
              showInfo(
                texts.membershipGenericErrorTitle,
                getErrorResponseData(failure)?.message || texts.membershipPlansErrorDescription,
              ),
            ],
          }),
        ),
        // Loads the membership after the plans, because both loads use the same loading indicator.
        defer(() => (getSeenMembership(getState()) ? EMPTY : of(inPlace(getMembership())))),
      );
    }),
  );

const fetchMoreMembershipPlansEpic: Epic = (actions, { getState }, { membershipService }) =>
  actions.pipe(
    ofType(fetchMoreMembershipPlansAction),
    exhaustMap(() => {
      const { hasMoreMembershipPlans, membershipPlans, promoCode } = getState().membership;
      if (!hasMoreMembershipPlans) return EMPTY;
      const held = new Set(membershipPlans.map(({ planId }) => planId));
      return membershipService
        .getMembershipPlans$({ start: held.size, count: PAGE, ...(promoCode && { promocode: promoCode }) })
        .pipe(
          // The next page starts at the number of loaded plans. Plans with invalid data were left out of the earlier pages, so
          // this page may repeat some plans. Removes those.
          map((page) =>
            appendMembershipPlans({ ...page, plans: page.plans.filter(({ planId }) => !held.has(planId)) }),
          ),
          // Drops this page if the whole list was loaded again since the request.
          takeUntil(actions.pipe(ofType(saveMembershipPlans))),
          catchFailure(),
          startWithEndWith(toggleMoreLoading(true), toggleMoreLoading(false)),
        );
    }),
  );

/** Whether the member now has another agreement, as after a change of plan. Ignores fields that one of the records lacks. */
const isOtherAgreement = (now: MembershipDetails, seen: MembershipDetails | null) =>
  (['agreementBegan', 'agreementNumber', 'membershipType'] as const).some(
    (field) => now[field] && seen?.[field] && now[field] !== seen[field],
  );

const checkoutMembershipPlansEpic: Epic = (actions, store, services) => {
  const { Group, RouteNames, membershipService } = services;
  return actions.pipe(
    ofType(checkoutMembershipPlan),
    exhaustMap((asked) => {
      const { planId, draftAccountInfoId, cardOnFileAccountInfoId } = asked.payload;
      const leave = leavePaid(services);
      const state = store.getState();
      const isRedesigned = Group.allowTotalRedesign(state);
      const name = getPlanById(state, planId)?.planName;
      return pay(
        {
          asked,
          name,
          subjects: [`plan ${planId}`, 'plan'],
          record$: () =>
            membershipService.getKnownMembership$('membershipType').pipe(
              map((now) => {
                const { membershipType } = now;
                return {
                  count: Number(membershipType === name),
                  doubt: membershipType === name ? inYourName(name) : undefined,
                  instead: isOtherAgreement(now, getSeenMembership(state))
                    ? [showInfo(membershipChanged, planByNow(membershipType)), getMembership()]
                    : undefined,
                };
              }),
            ),
          adds: 1,
          // Also searches the payment history, because the membership doesn't show a new plan that begins next month.
          isInBooks: true,
          amount: getDueToday(state, planId),
          check$: () => checkPlanPrice$(planId, state, services),
          charge$: (note) =>
            membershipService.checkoutMembershipPlan$(planId, draftAccountInfoId, cardOnFileAccountInfoId, note),
          paid: () => [
            qlUsageThrowEvent(EVENT_ACTION.MODIFY_MEMBERSHIP_CONFIRMATION),
            ...leave([
              backTo(
                isRedesigned ? RouteNames.ShowMembershipPlanScreenReimagine : RouteNames.ShowMembershipPlansScreen,
              ),
              // Also closes the list of plans, because it still shows the old plan.
              navigateBack(),
              navigateTo(isRedesigned ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen),
            ]),
            // A dialog, so that the member sees it even if the loads below fail and show other messages.
            showInfo(membershipChanged),
            getMembership(),
            // Reloads the payment methods, because the club now charges the dues to the one that was selected here.
            getXOLPaymentMethods(),
          ],
          failed: (failure) => [
            showInfo(texts.checkoutPlanErrorTitle, getReason(failure, strings.genericErrorMessages.contactClub)),
          ],
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

/** Epics for the list of plans and the change to another plan. */
export const plansEpics = combineEpics(
  getMembershipPlansEpic,
  fetchMoreMembershipPlansEpic,
  checkoutMembershipPlansEpic,
);
