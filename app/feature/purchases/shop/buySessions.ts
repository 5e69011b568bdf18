import { map, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { popToTop } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/isRefusal';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { pay } from '@/feature/purchases/payments/pay';
import type { PurchaseServiceRequest, ShopPackagePreview } from '@/feature/purchases/selfRecharge/types';
import { bookPaid$, checkBooking$ } from '@/feature/purchases/shop/bookPaid';
import type { ShopPackage, ShopServicesFilter } from '@/feature/purchases/shop/types';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';

const texts = strings.xolShopStrings;

/** Why nothing was bought. */
export const tellNotBought = (failure: unknown) => {
  const message = getErrorResponseData(failure)?.message;
  return message ? showInfo(texts.unableToPay, message) : showInfo(texts.error, texts.somethingWentWrong);
};

type Sale = {
  asked: Action;
  /** What is bought, as its list has it. */
  sold?: Pick<ShopPackage, 'name' | 'externalEventTypeID'>;
  request: PurchaseServiceRequest;
  /** What the checkout shows. */
  seen?: ShopPackagePreview;
  show: (preview: ShopPackagePreview, saleItemID: string) => Action;
  /** What is booked with them. Whichever package pays for it, it is paid for once. */
  wanted?: ShopServicesFilter;
  paid: () => ObservableInput<Action>;
  onFailure?: Action[];
  toggle: (isPaying: boolean) => Action;
};

/** Buys sessions that are paid for once, for the price on the screen. */
export const buySessions = (
  { asked, sold, request, seen, show, wanted, paid, onFailure = [], toggle }: Sale,
  store: StoreHandle,
  services: Services,
) => {
  const { selfRechargeService } = services;
  const { accountInfoId: _, ...priced } = request;
  const bought = `package ${request.saleItemID}`;
  /** They serve any appointment or class of this type, whenever it is. */
  const type = wanted?.externalAppointmentTypeID || sold?.externalEventTypeID;
  const sessions = type && `sessions ${type}`;
  return pay(
    {
      asked,
      subject: (wanted && sessions) || bought,
      also: sessions ? [sessions, bought] : undefined,
      name: sold?.name,
      amount: seen?.taxedFinalPrice ?? 0,
      change$: wanted ? () => checkBooking$(wanted, services) : null,
      check$: () =>
        selfRechargeService
          .previewServicePrice$(priced)
          .pipe(
            map((preview) =>
              preview.taxedFinalPrice === seen?.taxedFinalPrice
                ? []
                : [show(preview, request.saleItemID), showInfo(texts.priceChanged, texts.lookAtPrice)],
            ),
          ),
      charge$: (note) => selfRechargeService.purchaseService$(request, note),
      paid,
      failed: (failure) => [tellNotBought(failure), ...onFailure],
    },
    store,
    services,
  ).pipe(startWithEndWith(toggle(true), toggle(false)));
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
