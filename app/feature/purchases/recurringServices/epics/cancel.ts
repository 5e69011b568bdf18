import { exhaustMap, map, mergeMap, of } from 'rxjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';
import {
  cancelRecurringService,
  cancelRecurringServiceAutoRenew,
  fetchRecurringServices,
  removeRecurringService,
  setAutoRenewOff,
  setRecurringServiceDetails,
  toggleLoadingDetails,
} from '@/feature/purchases/recurringServices/actions';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import { getRecurringServiceDetails } from '@/feature/purchases/recurringServices/selectors';
import type { RecurringServiceDetails } from '@/feature/purchases/recurringServices/types';

const {
  cancelationConfirmAlertSubTitle,
  cancelationConfirmAlertTitle,
  cancelRecurringService: title,
  error,
  somethingWentWrong,
} = strings.recurringServiceStrings;
const { lookAtPrice, priceChanged } = strings.xolShopStrings;

const showFailure = (failure: unknown) => [
  showInfo(error, getErrorResponseData(failure)?.message || somethingWentWrong),
];
const withLoader = startWithEndWith<Action>(toggleLoadingDetails(true), toggleLoadingDetails(false));

const cancelAutoRenewEpic: Epic = (actions, _store, { xolCancelRecurringService: service }) =>
  actions.pipe(
    ofType(cancelRecurringServiceAutoRenew),
    mergeMap(({ payload }) =>
      of(payload).pipe(
        checkConnectionBefore(() =>
          service.cancelAutoRenew$(payload).pipe(
            map(() => setAutoRenewOff(payload.recurringServiceId)),
            answerFailure(showFailure),
          ),
        ),
        withLoader,
      ),
    ),
  );

const feeOf = (details?: RecurringServiceDetails) => toSafeNumber(details?.recurringServiceDetails?.[0]?.cancelAmount);

/** Cancels a service. The cancellation may have a fee. */
const cancelServiceEpic: Epic = (actions, store, services) => {
  const { xolCancelRecurringService: service } = services;
  return actions.pipe(
    ofType(cancelRecurringService),
    exhaustMap((asked) => {
      const leaveScreens = leavePaid(services);
      const leave = () => [
        // Removes the service from the loaded list at once, because the reload of the list can fail.
        removeRecurringService(asked.payload.recurringServiceId),
        fetchRecurringServices(),
        ...leaveScreens(
          [backTo(RouteNames.ListRecurringServicesScreen), navigateTo(RouteNames.CancelationConfirmScreen)],
          [showInfo(cancelationConfirmAlertTitle, cancelationConfirmAlertSubTitle)],
        ),
      ];
      const { payload } = asked;
      const { recurringServiceId } = payload;
      const fee = feeOf(getRecurringServiceDetails(store.getState(), recurringServiceId));
      return pay(
        {
          asked,
          name: title,
          subjects: [`cancelling service ${recurringServiceId}`],
          record$: () =>
            service
              // A missing list doesn't mean that the service has ended.
              .fetchAllServices$({ isListRequired: true })
              .pipe(
                map((all) =>
                  all.some((one) => one.recurringServiceId === recurringServiceId)
                    ? { count: 0 }
                    : { count: 1, instead: leave() },
                ),
              ),
          adds: 1,
          amount: fee,
          check$: () =>
            service
              .fetchServiceDetails$({ recurringServiceId })
              .pipe(
                map((now) =>
                  feeOf(now) === fee
                    ? []
                    : [setRecurringServiceDetails(now, recurringServiceId), showInfo(priceChanged, lookAtPrice)],
                ),
              ),
          charge$: (note) => service.cancelRecurringService$(payload, note),
          paid: leave,
          failed: showFailure,
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

export const cancelEpics = combineEpics(cancelAutoRenewEpic, cancelServiceEpic);
