import { map, mergeMap, type Observable, of } from 'rxjs';
import { navigateBack, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { isRefusal } from '@/core/requests/addOnce';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { PurchaseServiceRequest } from '@/feature/purchases/selfRecharge/types';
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
export const answerPaymentFailure = ({ NavigationService }: Services, onRefusal: Action[] = []) =>
  answerFailure((failure): Action[] => {
    const message = getErrorResponseData(failure)?.message;
    const isOpen = checkouts.includes(NavigationService.selectors.currentScreenName());
    return [
      message ? showInfo(texts.unableToPay, message) : showInfo(texts.paymentFailed, texts.defaultPaymentErrorText),
      ...(isRefusal(failure) ? onRefusal : isOpen ? [navigateBack()] : []),
    ];
  });

/** Each request is a purchase of its own to the club, so the epics take one at a time and drop what comes meanwhile. */
export const pay = (toggle: (isPaying: boolean) => Action, purchase$: () => Observable<Action>): Observable<Action> =>
  of(undefined).pipe(checkConnectionBefore(purchase$), startWithEndWith(toggle(true), toggle(false)));

/** From here on the sessions are paid for, so whatever happens leaves the checkout. */
const bookNow$ = (filter: ShopServicesFilter | undefined, services: Services): Observable<Action> => {
  const isClass = filter?.filterTitle === 'Class';
  const changed = isClass ? classBookingChanged(filter.eventID) : refreshCalendar();
  const leave = [changed, popToTop(), menuClose()];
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

/** Charges the card, and books what the sessions are for with them. */
export const payAndBook$ = (
  request: PurchaseServiceRequest,
  filter: ShopServicesFilter | undefined,
  services: Services,
  onRefusal?: Action[],
) =>
  services.selfRechargeService.purchaseService$(request).pipe(
    map(() => services.InfoBlock.showPaymentSuccessfulBlock()),
    mergeMap(() => bookNow$(filter, services)),
    answerPaymentFailure(services, onRefusal),
  );
