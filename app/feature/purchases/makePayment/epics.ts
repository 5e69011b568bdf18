import { exhaustMap, map, mergeMap, type Observable } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { getErrorCode, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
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
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getClubAccountDue, getDues } from '@/feature/purchases/makePayment/selectors';
import { getMembership, saveMembership } from '@/feature/purchases/membership/actions';
import { getMembership as getSeenMembership } from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { isStillThere, leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';
import { setClubAccountInvoiceDetails } from '@/feature/purchases/recurringServices/actions';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';

const texts = strings.makePayment;
const { XOL_MAKE_PAYMENT_CUSTOM_BALANCE, XOL_MAKE_PAYMENT_TOTAL_BALANCE } = EVENT_ACTION;

/** The current amount due in cents, and the action that shows it. */
type Balance = { cents: number; show: Action };
/**
 * The overdue amount plus the next payment. This sum shows whether a payment has arrived, because each payment reduces it. The
 * amount due alone may stay the same: after the overdue amount is paid, the next payment is due, which may be just as high.
 */
const balanceOf = ({ overdueAmount, nextPayment }: MembershipDetails) => toCents(overdueAmount) + toCents(nextPayment);
/**
 * The server leaves out amounts that are zero, so a missing amount doesn't mean that the response is incomplete. A missing
 * `membershipStatus` does.
 */
const readDues$ = ({ membershipService }: Services): Observable<Balance> =>
  membershipService.getKnownMembership$('membershipStatus').pipe(
    mergeMap((membership) => membershipService.correctOverdue$(membership)),
    map((membership) => ({ cents: balanceOf(membership), show: saveMembership(membership) })),
  );
const readClubAccount$ = ({ xolCancelRecurringService }: Services): Observable<Balance> =>
  xolCancelRecurringService.fetchClubAccountInvoiceDetails$().pipe(
    map((details) => {
      if (details.PASAmount === undefined) throw new Error('The answer lacks what is due');
      return { cents: toCents(toSafeNumber(details.PASAmount)), show: setClubAccountInvoiceDetails(details) };
    }),
  );

const makePaymentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolMakePaymentAction, xolMakeClubAccountPaymentAction),
    exhaustMap((asked) => {
      const leave = leavePaid(services);
      const { accountInfoId, paymentAmount } = asked.payload;
      const { InfoBlock, makePaymentService } = services;
      const isForClubAccount = xolMakeClubAccountPaymentAction.match(asked);
      const state = store.getState();
      const due = (isForClubAccount ? getClubAccountDue : getDues)(state);
      const seen = isForClubAccount ? due : balanceOf(getSeenMembership(state) ?? {});
      const readBalance$ = () => (isForClubAccount ? readClubAccount$ : readDues$)(services);
      const load = getMembership();
      /** The action that shows the amount due. It is replaced each time the amount is loaded from the server. */
      let latestDue: Action | undefined;
      return pay(
        {
          asked,
          name: texts.toClub,
          // What the payment is for. Payments for the membership and for the club account settle the same invoices. So both
          // contain "dues", and the app notices if one of them may already have paid for the other.
          subjects: [isForClubAccount ? 'club account' : 'membership dues', 'dues'],
          record$: () =>
            readBalance$().pipe(
              map(({ cents, show }) => {
                latestDue = show;
                return { count: -cents };
              }),
            ),
          adds: toCents(paymentAmount),
          isInBooks: true,
          amount: paymentAmount,
          check$: () =>
            readBalance$().pipe(
              map(({ cents, show }) =>
                cents === seen ? [] : [show, showInfo(texts.balanceChanged, texts.checkAmount)],
              ),
            ),
          charge$: (note) =>
            isForClubAccount
              ? makePaymentService.makeClubAccountPayment$(accountInfoId, paymentAmount, note)
              : makePaymentService.makePayment$(accountInfoId, paymentAmount, note),
          paid: (answer) => {
            if (isStillThere(leave)) InfoBlock.showPaymentSuccessfulBlock();
            const isAll = toCents(paymentAmount) === due;
            const left = Math.max((due ?? 0) - toCents(paymentAmount), 0) / 100;
            const membership = getSeenMembership(store.getState());
            const rest = isForClubAccount
              ? setClubAccountInvoiceDetails({ PASAmount: left })
              : membership?.overdueAmount && saveMembership({ ...membership, overdueAmount: left });
            // If the response to the payment was lost, shows the amount from the server. It can't be calculated from `due`,
            // because `due` may already be reduced by this payment.
            const shown = answer ? due && rest : latestDue;
            return [
              // Shows the new amount immediately. Otherwise the previous screen would show the old one until the membership is
              // loaded again.
              ...(shown ? [shown] : []),
              load,
              ...leave([navigateBack()], [showInfo(strings.infoBlock.paymentSuccessful)]),
              qlUsageThrowEvent(isAll ? XOL_MAKE_PAYMENT_TOTAL_BALANCE : XOL_MAKE_PAYMENT_CUSTOM_BALANCE),
            ];
          },
          failed: (failure) => {
            // Without a response, nothing was sent: the amount due couldn't be loaded.
            if (getErrorCode(failure) === undefined) return [showInfo(texts.unableToLoad, texts.checkInternet)];
            const message = getErrorResponseData(failure)?.message;
            if (!message) return [showInfo(texts.unableToPay, strings.genericErrorMessages.contactClub)];
            if (isStillThere(leave)) InfoBlock.showPaymentFailedBlock();
            return [showInfo(texts.unableToPay, message), inPlace(load)];
          },
        },
        store,
        services,
      ).pipe(startWithEndWith(setMakePaymentIsProcessing(true), setMakePaymentIsProcessing(false)));
    }),
  );

/** Epics for payments to the club. */
export const makePaymentEpics = combineEpics(makePaymentEpic);
