import { forkJoin, map, type ObservableInput, of } from 'rxjs';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isStillThere, type LeavePaid, leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';
import { ask, hasAgreed } from '@/feature/purchases/payments/question';
import type { PurchaseServiceRequest, ShopPackagePreview } from '@/feature/purchases/selfRecharge/types';
import { boughtWith, readBalance$, sessionsOf } from '@/feature/purchases/shop/balance';
import { bookWithOwn$, checkBooking$ } from '@/feature/purchases/shop/bookPaid';
import type { ShopPackage, ShopServicesFilter } from '@/feature/purchases/shop/types';

const texts = strings.xolShopStrings;

/** Shows why the purchase failed. */
export const showPurchaseError = (failure: unknown) => {
  const message = getErrorResponseData(failure)?.message;
  return message ? showInfo(texts.unableToPay, message) : showInfo(texts.error, texts.somethingWentWrong);
};

type Sale = {
  asked: Action;
  /** The item from the shop's list. Missing if the purchase also books an appointment or class. */
  sold?: Pick<ShopPackage, 'externalEventTypeID' | 'name'>;
  request: PurchaseServiceRequest;
  /** The price that the checkout shows. */
  seen?: ShopPackagePreview;
  show: (preview: ShopPackagePreview, saleItemID: string) => Action;
  /** The appointment or class to book with the sessions. It must not be paid twice, even with different packages. */
  wanted?: ShopServicesFilter;
  paid: (leave: LeavePaid) => ObservableInput<Action>;
  onFailure?: Action[];
  toggle: (isPaying: boolean) => Action;
};

/**
 * Makes a one-time purchase of sessions for the price on the screen. If the member already has a session for the booking, uses
 * that instead of charging.
 */
export const buySessions = (
  { asked, sold, request, seen, show, wanted, paid, onFailure = [], toggle }: Sale,
  store: StoreHandle,
  services: Services,
) => {
  const { selfRechargeService } = services;
  const leave = leavePaid(services);
  const { accountInfoId: _, ...priced } = request;
  const bought = `package ${request.saleItemID}`;
  /**
   * Adds the booking to what the payment is for. So a payment for another booking doesn't count as a duplicate, because each
   * booking needs its own session.
   */
  const booking = wanted ? [`booking ${wanted.eventID ?? wanted.appointmentTime}`] : [];
  const typeID = wanted?.externalAppointmentTypeID || sold?.externalEventTypeID;
  const refusedOwn = (why?: string) => ({ id: 'own session', text: texts.ownNotTaken(why) });
  /**
   * Returns what happens instead of the payment: messages if the booking isn't possible any more, or a booking with a session
   * that the member already has. `undefined` if the member must pay.
   */
  const getInstead = (changed: Action[], isLeft: boolean) => {
    if (changed.length) return changed;
    if (!wanted || !isLeft || hasAgreed(asked, refusedOwn())) return undefined;
    return bookWithOwn$(wanted, (why) => ask(asked, [refusedOwn(why)], store), leave, services);
  };
  return pay(
    {
      asked,
      name: sold?.name ?? wanted?.serviceName,
      subjects: [typeID ? sessionsOf(typeID) : bought, bought, ...booking],
      record$: () =>
        forkJoin([
          wanted ? checkBooking$(wanted, services) : of([]),
          readBalance$(User.id(store.getState(), true), { typeID, levelID: wanted?.levelID }, services),
        ]).pipe(map(([changed, { bought: count, isLeft }]) => ({ count, instead: getInstead(changed, isLeft) }))),
      adds: boughtWith(request.quantity),
      // Also searches the payment history for a purchase that was made on another device. A purchase with a booking doesn't
      // need that: if the member already has a session, the booking uses it instead of paying.
      isInBooks: !wanted,
      amount: seen?.taxedFinalPrice ?? 0,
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
      paid: () => paid(leave),
      failed: (failure) => [showPurchaseError(failure), ...(isStillThere(leave) ? onFailure : [])],
    },
    store,
    services,
  ).pipe(startWithEndWith(toggle(true), toggle(false)));
};
