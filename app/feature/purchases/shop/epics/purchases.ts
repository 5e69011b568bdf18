import { exhaustMap, mergeMap } from 'rxjs';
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
  toggleIsProcessingPayment,
} from '@/feature/purchases/shop/actions';
import { answerPaymentFailure, pay, payAndBook$ } from '@/feature/purchases/shop/payments';
import { getFilter, getPackages, getRecurringDetails } from '@/feature/purchases/shop/selectors';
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

const purchaseShopServiceEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(purchaseShopServiceAction),
    exhaustMap(({ payload }) =>
      pay(toggleIsProcessingPayment, () =>
        services.selfRechargeService.purchaseService$(payload).pipe(
          mergeMap((): Action[] => {
            services.InfoBlock.showPaymentSuccessfulBlock();
            const { saleItemID } = payload;
            const name = getPackages(getState()).find(({ saleItemId }) => saleItemId === saleItemID)?.name;
            return [
              ...openReceipt(getState(), services, { saleItemID }),
              ...(name ? [XolShopMixpanelTracker.packagePurchaseSuccessful(name)] : []),
            ];
          }),
          answerPaymentFailure(services),
        ),
      ),
    ),
  );

const payAndBookEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(payAndBookAction),
    exhaustMap(({ payload }) => {
      // What the member sees at the press is what gets booked.
      const filter = getFilter(getState());
      return pay(toggleIsProcessingPayment, () => payAndBook$(payload, filter, services));
    }),
  );

const purchaseRecurringServiceEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(purchaseRecurringServiceAction),
    exhaustMap(({ payload }) =>
      pay(toggleIsProcessingPayment, () =>
        services.xolShopService.purchaseRecurringService$(payload).pipe(
          mergeMap((answer): Action[] => {
            services.InfoBlock.showPaymentSuccessfulBlock();
            const { recurringServicePlanId } = payload;
            const plan = getRecurringDetails(getState(), recurringServicePlanId)?.recurringServices;
            return [
              // The club may answer without saying once more all that it has sold.
              setRecurringServicePurchaseData(
                plan ? { ...plan, ...answer?.recurringServices } : answer?.recurringServices,
              ),
              ...openReceipt(getState(), services, { recurringServicePlanId }),
              ...(plan?.recurringServicePlanName
                ? [XolShopMixpanelTracker.recurringPurchaseSuccessful(plan.recurringServicePlanName)]
                : []),
            ];
          }),
          // Perhaps the plan has changed: another try needs what the member sees now.
          answerPaymentFailure(services, [
            getXolRecurringDetailsAction({ recurringServicePlanId: payload.recurringServicePlanId }),
          ]),
        ),
      ),
    ),
  );

export const purchaseEpics = combineEpics(purchaseShopServiceEpic, payAndBookEpic, purchaseRecurringServiceEpic);
