import { concat, from, map, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { navigateBack, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo, showPromt } from '@/core/requests/actions';
import { isRefusal } from '@/core/requests/addOnce';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { PurchaseServiceRequest, ShopPackagePreview } from '@/feature/purchases/selfRecharge/types';
import { paymentAnswered, paymentSent } from '@/feature/purchases/shop/actions';
import { bookPaid$ } from '@/feature/purchases/shop/bookPaid';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';

const texts = strings.xolShopStrings;

const checkouts: (string | undefined)[] = [
  RouteNames.RecurringCheckoutScreen,
  RouteNames.RecurringCheckoutScreenReimagine,
  RouteNames.PackagesCheckoutScreen,
  RouteNames.PackagesCheckoutScreenReimagine,
  RouteNames.ServicePackagesCheckoutScreen,
  RouteNames.SelfRechargeCheckout,
  RouteNames.SelfRechargeCheckoutReimagine,
];

/**
 * Tells why a payment failed. Unless the server has refused it the member may have paid, whatever its words are: then the
 * checkout closes, so that nobody pays again without having looked.
 */
const answerPaymentFailure = ({ NavigationService }: Services, onRefusal: Action[]) =>
  answerFailure((failure): Action[] => {
    const message = getErrorResponseData(failure)?.message;
    const isOpen = checkouts.includes(NavigationService.selectors.currentScreenName());
    return [
      message ? showInfo(texts.unableToPay, message) : showInfo(texts.paymentFailed, texts.defaultPaymentErrorText),
      ...(isRefusal(failure) ? onRefusal : isOpen ? [navigateBack()] : []),
    ];
  });

type Payment<Answer> = {
  /** The member's press. */
  asked: Action;
  /** What is bought. */
  itemID: string;
  toggle: (isPaying: boolean) => Action;
  /** What the member has to know first. Without anything the card is charged. */
  check$?: () => Observable<Action[]>;
  charge$: () => Observable<Answer>;
  paid: (answer: Answer) => ObservableInput<Action>;
  onRefusal?: Action[];
};

/**
 * Each request is a purchase of its own to the club, so the epics take one at a time and drop what comes meanwhile. Whoever
 * never learnt how the last one for the same thing ended, since the answer was lost or the app killed, is asked first.
 */
export const pay = <Answer>(payment: Payment<Answer>, store: StoreHandle, services: Services): Observable<Action> => {
  const { asked, itemID, toggle, check$ = () => of([]), charge$, paid, onRefusal = [] } = payment;
  const isUnconfirmed = () => store.getState().xolShop.unconfirmedPayments.includes(itemID);
  if (isUnconfirmed()) {
    const payAgain = () => {
      if (!isUnconfirmed()) return;
      store.dispatch(paymentAnswered(itemID));
      store.dispatch(asked);
    };
    return of(
      showPromt(texts.payAgain, texts.payAgainText, [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: texts.payNow, onPress: payAgain },
      ]),
    );
  }
  const send$ = () =>
    concat(
      of(paymentSent(itemID)),
      charge$().pipe(
        mergeMap((answer) => concat(of(paymentAnswered(itemID)), paid(answer))),
        answerPaymentFailure(services, [paymentAnswered(itemID), ...onRefusal]),
      ),
    );
  return of(undefined).pipe(
    checkConnectionBefore(() =>
      check$().pipe(
        // Nothing has been sent yet.
        answerFailure((failure) => [
          [showInfo(texts.error, getErrorResponseData(failure)?.message || texts.somethingWentWrong)],
        ]),
        mergeMap((told): Observable<Action> => (told.length ? from(told) : send$())),
      ),
    ),
    startWithEndWith(toggle(true), toggle(false)),
  );
};

type OneTime = {
  request: PurchaseServiceRequest;
  /** What the checkout shows. */
  seen?: ShopPackagePreview;
  show: (preview: ShopPackagePreview, saleItemID: string) => Action;
};

/** Sessions that are paid for once. The club charges what they cost by then, so nobody pays for a price that was another. */
export const chargeOnce = ({ request, seen, show }: OneTime, { selfRechargeService }: Services) => {
  const { accountInfoId: _, ...wanted } = request;
  return {
    itemID: request.saleItemID,
    check$: () =>
      selfRechargeService
        .previewServicePrice$(wanted)
        .pipe(
          map((preview): Action[] =>
            preview.taxedFinalPrice === seen?.taxedFinalPrice
              ? []
              : [show(preview, request.saleItemID), showInfo(texts.priceChanged, texts.lookAtPrice)],
          ),
        ),
    charge$: () => selfRechargeService.purchaseService$(request),
  };
};

/** From here on the sessions are paid for, so whatever happens leaves the checkout. */
export const bookNow$ = (filter: ShopServicesFilter | undefined, services: Services): Observable<Action> => {
  const isClass = filter?.filterTitle === 'Class';
  const changed = isClass ? classBookingChanged(filter.eventID) : refreshCalendar();
  const leave = [changed, popToTop(), menuClose()];
  services.InfoBlock.showPaymentSuccessfulBlock();
  if (!filter) return of(...leave);
  return bookPaid$(filter, services).pipe(
    map(() => services.InfoBlock.showBookedBlock()),
    mergeMap((): Action[] => leave),
    answerFailure((failure): Action[] => {
      const text = isRefusal(failure) ? texts.paidNotBookedText : texts.paidPerhapsBookedText;
      const message = getErrorResponseData(failure)?.message;
      return [showInfo(texts.paidNotBooked, message ? `${text}\n\n${message}` : text), ...leave];
    }),
  );
};
