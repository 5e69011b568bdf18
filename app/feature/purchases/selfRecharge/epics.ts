import { exhaustMap, map, mergeMap, switchMap } from 'rxjs';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { LeavePaid } from '@/feature/purchases/payments/leavePaid';
import {
  fetchSelfRechargeServices,
  previewPurchaseService,
  savePreviewPurchaseService,
  saveSelfRechargeData,
  toggleIsProcessingSelfRechargePayment,
  toggleSelfRechargeFetchStatus,
  toggleSelfRechargePaymentError,
  xolPurchaseSelfRechargeService,
} from '@/feature/purchases/selfRecharge/actions';
import { selectedServicePaymentInformation } from '@/feature/purchases/selfRecharge/selectors';
import { bookNow$ } from '@/feature/purchases/shop/bookPaid';
import { buySessions } from '@/feature/purchases/shop/buySessions';

const { Loading, Success, Error: Failed } = Status;

const fetchServicesEpic: Epic = (actions, _store, { selfRechargeService }) =>
  actions.pipe(
    ofType(fetchSelfRechargeServices),
    switchMap(({ payload }) =>
      selfRechargeService.fetchSelfRechargeServices$(payload.data).pipe(
        mergeMap((services) => [saveSelfRechargeData(services), toggleSelfRechargeFetchStatus(Success)]),
        catchFailure(toggleSelfRechargeFetchStatus(Failed)),
      ),
    ),
  );

const previewEpic: Epic = (actions, _store, { selfRechargeService }) =>
  actions.pipe(
    ofType(previewPurchaseService),
    switchMap(({ payload: { data } }) =>
      selfRechargeService.previewServicePrice$(data).pipe(
        map((preview) => savePreviewPurchaseService(preview, data.saleItemID)),
        catchFailure(),
        startWithEndWith(toggleSelfRechargeFetchStatus(Loading), toggleSelfRechargeFetchStatus(Success)),
      ),
    ),
  );

const purchaseEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolPurchaseSelfRechargeService),
    exhaustMap((asked) => {
      const { purchaseServiceRequest: request, extraData } = asked.payload;
      const sale = {
        asked,
        request,
        seen: selectedServicePaymentInformation(store.getState()),
        show: savePreviewPurchaseService,
        wanted: extraData,
        paid: (leave: LeavePaid) => bookNow$(extraData, leave, services),
        onFailure: [toggleSelfRechargePaymentError(true)],
        toggle: toggleIsProcessingSelfRechargePayment,
      };
      return buySessions(sale, store, services);
    }),
  );

/** Epics for buying sessions when a booking failed because the member had none. */
export const selfRechargeEpics = combineEpics(fetchServicesEpic, previewEpic, purchaseEpic);
