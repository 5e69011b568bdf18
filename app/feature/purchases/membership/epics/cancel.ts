import { exhaustMap, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { RefusalCode } from '@/core/server/refusalCodes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cancelAutoRenewMembershipAction,
  getMemberCancelDetails,
  getMembership,
  saveMemberCancel,
  selfCancel,
} from '@/feature/purchases/membership/actions';
import {
  backToMembership,
  exhaustPresses,
  refuseToBegin,
  showFailure,
  withLoader,
} from '@/feature/purchases/membership/epics/answers';
import { isEnding } from '@/feature/purchases/membership/overview';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';

const texts = strings.membership.cancel;
const { canceledByNow, lookAtPrice, membershipChanged, priceChanged } = strings.xolShopStrings;

const getMemberCancelDetailsEpic: Epic = (actions, _store, services) => {
  const { Membership, RouteNames, membershipService } = services;
  return actions.pipe(
    ofType(getMemberCancelDetails),
    exhaustPresses((asked) =>
      membershipService.getMemberCancelDetails$().pipe(
        untilScreenLeft(services),
        mergeMap((details) => [
          saveMemberCancel(details),
          ...(isInPlace(asked) ? [] : [navigateTo(RouteNames.CancelMembershipScreenReimagine)]),
        ]),
        refuseToBegin(asked, (failure) => [
          showInfo('', Membership.getSelfCancelErrorMessage(getErrorResponseData(failure))),
        ]),
      ),
    ),
  );
};

/** Whether the membership was cancelled although the server sent an error: only the confirmation e-mail failed. */
const isCancelledAnyway = (code?: number) =>
  code === RefusalCode.cancelEmailFailed || code === RefusalCode.cancelNoEmail;

const selfCancelMembershipEpic: Epic = (actions, store, services) => {
  const { Membership, membershipService } = services;
  return actions.pipe(
    ofType(selfCancel),
    exhaustMap((asked) => {
      const leaveScreens = leavePaid(services);
      const leave = () => [...backToMembership(leaveScreens, store.getState(), services), getMembership()];
      const details = Membership.cancellationData(store.getState());
      const { cancelCodeId, cancellationType, accountInfoId, isTotalDueAmountPaidUp } = asked.payload;
      const { lastAccessDate, totalDueAmount } = details ?? {};
      const isFree = details !== null && Membership.checkGracefulPeriod(details) && isTotalDueAmountPaidUp;
      const card = accountInfoId && !isFree ? { accountInfoId } : undefined;
      return pay(
        {
          asked,
          name: texts.title,
          // What the payment is for. The cost of a cancellation includes the membership dues. So the list contains "dues", and
          // the app notices if the member may already have paid them.
          subjects: ['cancelling', ...(card ? ['dues'] : [])],
          record$: () =>
            membershipService.getKnownMembership$('membershipStatus').pipe(
              map((now) =>
                isEnding(now)
                  ? {
                      count: 1,
                      instead: [showInfo(membershipChanged, canceledByNow), ...leave()],
                    }
                  : { count: 0 },
              ),
            ),
          adds: 1,
          amount: card ? toSafeNumber(totalDueAmount) : 0,
          check$: () =>
            membershipService
              .getMemberCancelDetails$()
              .pipe(
                map((now) =>
                  toSafeNumber(now.totalDueAmount) === toSafeNumber(totalDueAmount)
                    ? []
                    : [saveMemberCancel(now), showInfo(priceChanged, lookAtPrice)],
                ),
              ),
          charge$: (note) => membershipService.selfCancelMembership$({ cancelCodeId, cancellationType, ...card }, note),
          paid: () => {
            const isLeftToPay = !isTotalDueAmountPaidUp && !accountInfoId && totalDueAmount;
            const message = [
              lastAccessDate && texts.cancelSuccessMessage(Membership.formatDateToLocal(lastAccessDate)),
              isLeftToPay && texts.payLaterMessage(totalDueAmount),
            ];
            return [showInfo(texts.cancelSuccessTitle, message.filter(Boolean).join('')), ...leave()];
          },
          failed: (failure) => {
            const refusal = getErrorResponseData(failure);
            if (!refusal) return [showInfo('', texts.checkInternet)];
            const dialog = showInfo('', Membership.getSelfCancelErrorMessage(refusal));
            return isCancelledAnyway(refusal.code) ? [dialog, ...leave()] : [dialog];
          },
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

const cancelAutoRenewMembershipEpic: Epic = (actions, _store, { membershipService }) =>
  actions.pipe(
    ofType(cancelAutoRenewMembershipAction),
    exhaustMap(() =>
      membershipService.cancelAutoRenewMembership$().pipe(
        map(() => getMembership()),
        answerFailure(showFailure(texts.genericError)),
        ifConnected,
      ),
    ),
  );

export const cancelEpics = combineEpics(
  getMemberCancelDetailsEpic,
  selfCancelMembershipEpic,
  cancelAutoRenewMembershipEpic,
  // Reloads the cost and the last day, because they depend on the day of the cancellation.
  reloadEpic([RouteNames.CancelMembershipScreenReimagine], () => getMemberCancelDetails()),
);
