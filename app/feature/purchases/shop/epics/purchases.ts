/*
 * Turns the shop's purchase actions into payments and, once paid, into a receipt or a booking.
 * Each epic reads from the store what the member saw at the press, describes the purchase as one
 * object and returns the actions that the payment produces. The epics for packages hand that
 * object to `buySessions`, while the one for recurring services calls `pay` itself and supplies
 * its own steps for counting, checking and charging. `exhaustMap` drops a further press of the
 * same kind until the running payment has completed, so a double tap doesn't start two purchases.
 */
import isEqual from 'fast-deep-equal';
import { exhaustMap, map } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isStillThere, type LeavePaid, leavePaid } from '@/feature/purchases/payments/leavePaid';
import { type Payment, pay } from '@/feature/purchases/payments/pay';
import {
  getXolRecurringDetailsAction,
  payAndBookAction,
  purchaseRecurringServiceAction,
  purchaseShopServiceAction,
  setRecurringServicePurchaseData,
  setXolPackageDetails,
  setXolRecurringDetails,
  toggleIsProcessingPayment,
} from '@/feature/purchases/shop/actions';
import { extractDollarValue } from '@/feature/purchases/shop/amounts';
import { sessionsOf } from '@/feature/purchases/shop/balance';
import { bookNow$ } from '@/feature/purchases/shop/bookPaid';
import { buySessions, showPurchaseError } from '@/feature/purchases/shop/buySessions';
import { getFilter, getPackages, getPackagesDetail, getRecurringDetails } from '@/feature/purchases/shop/selectors';
import type { ShopRecurringPreview, ShopRecurringService } from '@/feature/purchases/shop/types';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const texts = strings.xolShopStrings;

/**
 * Opens the receipt in place of the checkout, so that nobody can go back and pay again. Refreshes the calendar, which shows the
 * new sessions.
 */
const openReceipt = (
  leave: LeavePaid,
  state: RootState,
  { Group, InfoBlock }: Services,
  bought: ScreenParams['ConfirmReceiptScreen'],
) => {
  // The id in `bought` tells the receipt what to show: `saleItemID` for a package,
  // `recurringServicePlanId` for a recurring service.
  const receipt = navigateTo(
    Group.allowTotalRedesign(state) ? RouteNames.ConfirmReceiptScreenReimagine : RouteNames.ConfirmReceiptScreen,
    { ...bought, transition: { type: 'none' } },
  );
  // This block appears as soon as the function runs, whereas the returned actions take effect only
  // when the store receives them.
  if (isStillThere(leave)) InfoBlock.showPaymentSuccessfulBlock();
  // `popToTop` must stand before the receipt. The other way round it would remove the receipt that
  // was just opened.
  return [refreshCalendar(), ...leave([popToTop(), receipt], [showInfo(strings.infoBlock.paymentSuccessful)])];
};

/**
 * Buys a package and ends on its receipt.
 */
const purchaseShopServiceEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(purchaseShopServiceAction),
    exhaustMap((asked) => {
      const { payload: request } = asked;
      const { saleItemID } = request;
      // The preview as it was at the press, which is the price the member agreed to. Reading it
      // later could give a newer preview that they never saw.
      const seen = getPackagesDetail(store.getState(), saleItemID);
      // Can be undefined if the item isn't among the loaded packages. The purchase goes on
      // regardless, and only the tracking event is left out, because it needs the name.
      const sold = getPackages(store.getState()).find(({ saleItemId }) => saleItemId === saleItemID);
      // A function and not a finished list, so that the design flag for the receipt is read when
      // it is called and not at the press.
      const paid = (leave: LeavePaid): Action[] => [
        ...openReceipt(leave, store.getState(), services, { saleItemID }),
        ...(sold?.name ? [XolShopMixpanelTracker.packagePurchaseSuccessful(sold.name)] : []),
      ];
      const sale = { asked, sold, request, seen, show: setXolPackageDetails, paid, toggle: toggleIsProcessingPayment };
      return buySessions(sale, store, services);
    }),
  );

/**
 * Buys a package and goes on to book with it, so the member gets a booking instead of a receipt.
 */
const payAndBookEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(payAndBookAction),
    exhaustMap((asked) => {
      const { payload: request } = asked;
      const seen = getPackagesDetail(store.getState(), request.saleItemID);
      // The appointment or class for which the shop was opened. Read at the press, because it may change during the payment.
      const wanted = getFilter(store.getState());
      // Uses `wanted` from the press and not the filter of that later moment, so the sessions are
      // booked for what the member was paying for.
      const paid = (leave: LeavePaid) => bookNow$(wanted, leave, services);
      const sale = {
        asked,
        request,
        seen,
        show: setXolPackageDetails,
        wanted,
        paid,
        toggle: toggleIsProcessingPayment,
      };
      return buySessions(sale, store, services);
    }),
  );

/**
 * The amounts that decide whether the price has changed: what is due today and the total of the
 * invoice. Either may be missing, and two missing amounts count as equal. For example, [20, 50]
 * against [25, 50] is a change, though the invoice is the same.
 */
const priceOf = ({ recurringServices }: ShopRecurringPreview) => [
  recurringServices.purchaseToday?.totalDueTodayAmount,
  recurringServices.billing?.invoiceTotal,
];

/** Buys a recurring service. The `validationHash` in the request tells the club which terms the member has seen. */
const purchaseRecurringServiceEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(purchaseRecurringServiceAction),
    exhaustMap((asked) => {
      // Created before the payment begins, and the same `leave` is used after it in `paid`.
      const leave = leavePaid(services);
      const { payload } = asked;
      const { recurringServicePlanId } = payload;
      const { xolCancelRecurringService, xolShopService } = services;
      const seen = getRecurringDetails(store.getState(), recurringServicePlanId);
      const plan = seen?.recurringServices;
      const name = plan?.recurringServicePlanName;
      // The plan's own type comes first. The filter's type is the fallback, also when the plan's
      // type is an empty string.
      const typeID = plan?.externalEventTypeID || getFilter(store.getState())?.externalAppointmentTypeID;
      // The purchase data must reach the store before the receipt opens, because the receipt reads
      // it from there. Fields in the answer win over those of the plan.
      const paid = (answer?: { recurringServices?: ShopRecurringService }): Action[] => [
        // The response may lack details of the purchase. So adds them from the plan.
        setRecurringServicePurchaseData(plan ? { ...plan, ...answer?.recurringServices } : answer?.recurringServices),
        ...openReceipt(leave, store.getState(), services, { recurringServicePlanId }),
        ...(name ? [XolShopMixpanelTracker.recurringPurchaseSuccessful(name)] : []),
      ];
      const payment: Payment<{ recurringServices?: ShopRecurringService }> = {
        asked,
        name,
        subjects: [`recurring service ${recurringServicePlanId}`, ...(typeID ? [sessionsOf(typeID)] : [])],
        // Counts the member's services and not their payments, because a new service may have no payment today.
        record$: () =>
          xolCancelRecurringService.fetchAllServices$().pipe(
            map((all) => {
              const { length } = all.filter(({ serviceItem }) => serviceItem === name);
              // With two services of this name the count is 2 and `doubt` holds a text for the
              // member. With none the count is 0 and there is no doubt to tell.
              return { count: length, doubt: name && length ? texts.inYourName(name) : undefined };
            }),
          ),
        adds: 1,
        // Also searches the payment history, because the service may have one name in the member's list and another in the
        // shop.
        isInBooks: true,
        amount: extractDollarValue(plan?.purchaseToday?.totalDueTodayAmount) ?? 0,
        // Loads the plan again and compares its price with the one seen. An empty list means there
        // is nothing to tell. If 40 was seen and 45 comes back, the new preview is stored and a
        // message asks the member to look, so their next press compares against 45. A plan that
        // was never seen counts as changed.
        check$: () =>
          xolShopService
            .fetchXolRecurringDetail$({ recurringServicePlanId })
            .pipe(
              map((preview) =>
                seen && isEqual(priceOf(preview), priceOf(seen))
                  ? []
                  : [
                      setXolRecurringDetails(preview, recurringServicePlanId),
                      showInfo(texts.priceChanged, texts.lookAtPrice),
                    ],
              ),
            ),
        charge$: (note) => xolShopService.purchaseRecurringService$(payload, note),
        paid,
        // Reloads the plan, because it may have changed, and a new attempt needs its current terms.
        failed: (failure) => [showPurchaseError(failure), getXolRecurringDetailsAction({ recurringServicePlanId })],
      };
      // Wraps the whole payment, including the check of the price, so the checkout stays busy from
      // the press to the end. The other epics pass `toggle` along in `sale` instead.
      return pay(payment, store, services).pipe(
        startWithEndWith(toggleIsProcessingPayment(true), toggleIsProcessingPayment(false)),
      );
    }),
  );

export const purchaseEpics = combineEpics(purchaseShopServiceEpic, payAndBookEpic, purchaseRecurringServiceEpic);
