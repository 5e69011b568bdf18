import { EMPTY, exhaustMap, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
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
  toggleMoreLoading,
} from '@/feature/purchases/membership/actions';
import { withLoader } from '@/feature/purchases/membership/epics/answers';
import { checkPlanPrice$, getDueToday } from '@/feature/purchases/membership/newPrice';
import { getPlanById, getMembership as getSeenMembership } from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';

const texts = strings.membershipPlanManagement;
const { inYourName, membershipChanged, planByNow } = strings.xolShopStrings;
const PAGE = 6;

/**
 * The newest list wins. A code that leads to nothing leaves what is there. Who comes straight to the plans, as guests do,
 * has no membership on the phone yet, and it says who the club is and what is owed to it.
 */
const getMembershipPlansEpic: Epic = (actions, { getState }, { membershipService }) =>
  actions.pipe(
    ofType(getMembershipPlansAction),
    switchMap(({ payload: { promoCode } }) =>
      membershipService.getMembershipPlans$({ start: 0, count: PAGE, ...(promoCode && { promocode: promoCode }) }).pipe(
        mergeMap((page) =>
          promoCode && !page.plans.length
            ? [showInfo('', texts.invalidPromoCode)]
            : [
                saveMembershipPlans(page),
                ...(promoCode ? [savePromoCode(promoCode)] : []),
                ...(getSeenMembership(getState()) ? [] : [inPlace(getMembership())]),
              ],
        ),
        answerFailure((failure) => [
          showInfo(
            texts.membershipGenericErrorTitle,
            getErrorResponseData(failure)?.message || texts.membershipPlansErrorDescription,
          ),
        ]),
        withLoader,
      ),
    ),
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
          // Odd records are left out, so the next page may begin with plans that are there.
          map((page) =>
            appendMembershipPlans({ ...page, plans: page.plans.filter(({ planId }) => !held.has(planId)) }),
          ),
          // It goes on with a list that isn't there any longer.
          takeUntil(actions.pipe(ofType(saveMembershipPlans))),
          catchFailure(),
          startWithEndWith(toggleMoreLoading(true), toggleMoreLoading(false)),
        );
    }),
  );

/** Another plan comes with another agreement. What isn't told of one of them tells nothing. */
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
                    ? [showInfo(membershipChanged, planByNow(membershipType)), inPlace(getMembership())]
                    : undefined,
                };
              }),
            ),
          adds: 1,
          // It may begin next month.
          isInBooks: true,
          amount: getDueToday(state, planId),
          check$: () => checkPlanPrice$(planId, state, services),
          charge$: (note) =>
            membershipService.checkoutMembershipPlan$(planId, draftAccountInfoId, cardOnFileAccountInfoId, note),
          paid: () => [
            qlUsageThrowEvent(EVENT_ACTION.MODIFY_MEMBERSHIP_CONFIRMATION),
            ...leave(
              [
                backTo(
                  isRedesigned ? RouteNames.ShowMembershipPlanScreenReimagine : RouteNames.ShowMembershipPlansScreen,
                ),
                // They still tell of the plan before.
                navigateBack(),
                navigateTo(isRedesigned ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen),
              ],
              [showInfo(membershipChanged)],
            ),
            getMembership(),
            // What was picked for the dues pays them from now on, and so those of the next plan.
            inPlace(getXOLPaymentMethods()),
          ],
          failed: (failure) => [
            showInfo(
              texts.checkoutPlanErrorTitle,
              getErrorResponseData(failure)?.message || strings.membership.cancel.checkInternet,
            ),
          ],
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

/** The plans on offer, and changing to one of them. */
export const plansEpics = combineEpics(
  getMembershipPlansEpic,
  fetchMoreMembershipPlansEpic,
  checkoutMembershipPlansEpic,
);
