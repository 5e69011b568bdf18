import { exhaustMap, map, mergeMap, type Observable, of } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { isRefusal } from '@/core/requests/addOnce';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  setMakePaymentIsProcessing,
  xolMakeClubAccountPaymentAction,
  xolMakePaymentAction,
} from '@/feature/purchases/makePayment/actions';
import { getMembership, saveMembership } from '@/feature/purchases/membership/actions';
import type { MembershipDetails } from '@/feature/purchases/membership/types';

const texts = strings.makePayment;

/** The membership with what is due at this moment. */
const readMembership$ = ({ membershipService }: Services): Observable<MembershipDetails> =>
  membershipService
    .getMembership$()
    .pipe(
      mergeMap((membership) =>
        (membership.overdueAmount ?? 0) > 0
          ? membershipService
              .getMembersInvoiceDetails$()
              .pipe(map(({ totalOverDueAmount }) => ({ ...membership, overdueAmount: totalOverDueAmount })))
          : of(membership),
      ),
    );

/** A payment lowers one of the two. */
const balanceOf = ({ overdueAmount, nextPayment }: Partial<MembershipDetails> = {}) =>
  `${overdueAmount ?? 0} ${nextPayment ?? 0}`;

/** Closes the screen on which the member has paid, unless it was left meanwhile. */
const closeScreen = ({ NavigationService: { selectors }, RouteNames }: Services) => {
  const name = selectors.currentScreenName();
  return name === RouteNames.MakePayment || name === RouteNames.MakePaymentReimagine ? [navigateBack()] : [];
};

/**
 * One payment at a time. The answer to an earlier one may have been lost, on this phone or with the app that was killed. So
 * nothing is paid for a balance that isn't the club's any longer: the member sees the new one first.
 */
const makePaymentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(xolMakePaymentAction, xolMakeClubAccountPaymentAction),
    exhaustMap((action) => {
      const { accountInfoId, paymentAmount } = action.payload;
      const { InfoBlock, Membership, makePaymentService } = services;
      const seen = Membership.getMembership(getState()) ?? undefined;
      const isForClubAccount = xolMakeClubAccountPaymentAction.match(action);
      const load = getMembership({ isRealTimePaymentNeeded: true });

      let isSent = false;

      const pay$ = () => {
        isSent = true;
        return (
          isForClubAccount
            ? makePaymentService.makeClubAccountPayment$(accountInfoId, paymentAmount)
            : makePaymentService.makePayment$(accountInfoId, paymentAmount)
        ).pipe(
          mergeMap(() => {
            InfoBlock.showPaymentSuccessfulBlock();
            const isAll = paymentAmount === seen?.overdueAmount;
            const { XOL_MAKE_PAYMENT_CUSTOM_BALANCE, XOL_MAKE_PAYMENT_TOTAL_BALANCE } = EVENT_ACTION;
            return [
              load,
              ...closeScreen(services),
              qlUsageThrowEvent(isAll ? XOL_MAKE_PAYMENT_TOTAL_BALANCE : XOL_MAKE_PAYMENT_CUSTOM_BALANCE),
            ];
          }),
        );
      };

      return readMembership$(services).pipe(
        mergeMap(
          (membership): Observable<Action> =>
            balanceOf(membership) === balanceOf(seen)
              ? pay$()
              : of(saveMembership(membership), showInfo(texts.balanceChanged, texts.checkAmount)),
        ),
        answerFailure((failure): Action[] => {
          // Perhaps it was paid nevertheless, whatever the server's words are. What is due on the club account only the
          // screen before can tell, and where nothing is due the balance tells nothing, either.
          const isUncertain = isSent && !isRefusal(failure);
          const isTold = !isForClubAccount && balanceOf(seen) !== balanceOf();
          const look = [load, ...(isUncertain && !isTold ? closeScreen(services) : [])];
          const message = isUncertain ? undefined : getErrorResponseData(failure)?.message;
          if (!message) return [showInfo(texts.unableToLoad, texts.checkInternet), ...look];
          InfoBlock.showPaymentFailedBlock();
          return [showInfo(texts.unableToPay, message), ...look];
        }),
        startWithEndWith(setMakePaymentIsProcessing(true), setMakePaymentIsProcessing(false)),
      );
    }),
  );

/** Payments to the club. */
export const makePaymentEpics = combineEpics(makePaymentEpic);
