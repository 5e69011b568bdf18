import { exhaustMap } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  getXolRecurringDetailsAction,
  payAndBookAction,
  purchaseRecurringServiceAction,
  purchaseShopServiceAction,
  setRecurringServicePurchaseData,
  setXolPackageDetails,
  toggleIsProcessingPayment,
} from '@/feature/purchases/shop/actions';
import { bookNow$, chargeOnce, pay } from '@/feature/purchases/shop/payments';
import { getFilter, getPackages, getPackagesDetail, getRecurringDetails } from '@/feature/purchases/shop/selectors';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/** Nobody goes back to a checkout that is paid. What was bought counts at once wherever sessions are. */
const openReceipt = (state: RootState, { Group }: Services, bought: ScreenParams['ConfirmReceiptScreen']) => [
  refreshCalendar(),
  popToTop(),
  navigateTo(
    Group.allowTotalRedesign(state) ? RouteNames.ConfirmReceiptScreenReimagine : RouteNames.ConfirmReceiptScreen,
    { ...bought, transition: { type: 'none' } },
  ),
];

const purchaseShopServiceEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(purchaseShopServiceAction),
    exhaustMap((asked) => {
      const { payload: request } = asked;
      const { saleItemID } = request;
      const seen = getPackagesDetail(store.getState(), saleItemID);
      const paid = (): Action[] => {
        services.InfoBlock.showPaymentSuccessfulBlock();
        const name = getPackages(store.getState()).find(({ saleItemId }) => saleItemId === saleItemID)?.name;
        return [
          ...openReceipt(store.getState(), services, { saleItemID }),
          ...(name ? [XolShopMixpanelTracker.packagePurchaseSuccessful(name)] : []),
        ];
      };
      const sale = chargeOnce({ request, seen, show: setXolPackageDetails }, services);
      return pay({ asked, toggle: toggleIsProcessingPayment, ...sale, paid }, store, services);
    }),
  );

const payAndBookEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(payAndBookAction),
    exhaustMap((asked) => {
      const { payload: request } = asked;
      const seen = getPackagesDetail(store.getState(), request.saleItemID);
      // What the member sees at the press is what gets booked.
      const filter = getFilter(store.getState());
      const sale = chargeOnce({ request, seen, show: setXolPackageDetails }, services);
      const paid = () => bookNow$(filter, services);
      return pay({ asked, toggle: toggleIsProcessingPayment, ...sale, paid }, store, services);
    }),
  );

/** The request tells the club which terms the member has seen. */
const purchaseRecurringServiceEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(purchaseRecurringServiceAction),
    exhaustMap((asked) => {
      const { payload } = asked;
      const { recurringServicePlanId } = payload;
      const charge$ = () => services.xolShopService.purchaseRecurringService$(payload);
      const paid = (answer?: { recurringServices?: ShopRecurringService }): Action[] => {
        services.InfoBlock.showPaymentSuccessfulBlock();
        const plan = getRecurringDetails(store.getState(), recurringServicePlanId)?.recurringServices;
        return [
          // The club may answer without saying once more all that it has sold.
          setRecurringServicePurchaseData(plan ? { ...plan, ...answer?.recurringServices } : answer?.recurringServices),
          ...openReceipt(store.getState(), services, { recurringServicePlanId }),
          ...(plan?.recurringServicePlanName
            ? [XolShopMixpanelTracker.recurringPurchaseSuccessful(plan.recurringServicePlanName)]
            : []),
        ];
      };
      // Perhaps the plan has changed: another try needs what the member sees now.
      const onRefusal = [getXolRecurringDetailsAction({ recurringServicePlanId })];
      const toggle = toggleIsProcessingPayment;
      return pay({ asked, itemID: recurringServicePlanId, toggle, charge$, paid, onRefusal }, store, services);
    }),
  );

export const purchaseEpics = combineEpics(purchaseShopServiceEpic, payAndBookEpic, purchaseRecurringServiceEpic);
