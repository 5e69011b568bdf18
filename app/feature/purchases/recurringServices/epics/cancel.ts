import { EMPTY, exhaustMap, expand, map, mergeMap, of, reduce } from 'rxjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { pay } from '@/feature/purchases/payments/pay';
import {
  cancelRecurringService,
  cancelRecurringServiceAutoRenew,
  fetchRecurringServices,
  setAutoRenewOff,
  setRecurringServiceDetails,
  toggleLoadingDetails,
} from '@/feature/purchases/recurringServices/actions';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import { getRecurringServiceDetails } from '@/feature/purchases/recurringServices/selectors';
import type { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';
import type { RecurringServiceDetails } from '@/feature/purchases/recurringServices/types';

const { error, somethingWentWrong } = strings.recurringServiceStrings;
const { lookAtPrice, priceChanged } = strings.xolShopStrings;

const tellFailure = (failure: unknown) => [
  showInfo(error, getErrorResponseData(failure)?.message ?? somethingWentWrong),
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
            answerFailure(tellFailure),
          ),
        ),
        withLoader,
      ),
    ),
  );

const PAGE = 50;
/** A service that was cancelled is in none of the list's pages. */
const isGone$ = (service: XolCancelRecurringService, id: string) =>
  service.fetchServices$({ start: 0, count: PAGE }).pipe(
    expand(({ recurringServices, hasMore }, index) =>
      hasMore && recurringServices.length ? service.fetchServices$({ start: PAGE * (index + 1), count: PAGE }) : EMPTY,
    ),
    reduce(
      (isGone, { recurringServices }) =>
        isGone && !recurringServices.some(({ recurringServiceId }) => recurringServiceId === id),
      true,
    ),
  );

const feeOf = (details?: RecurringServiceDetails) => toSafeNumber(details?.recurringServiceDetails?.[0]?.cancelAmount);

/** It may cost a fee. */
const cancelServiceEpic: Epic = (actions, store, services) => {
  const { NavigationService, xolCancelRecurringService: service } = services;
  return actions.pipe(
    ofType(cancelRecurringService),
    exhaustMap((asked) => {
      const { payload } = asked;
      const { recurringServiceId } = payload;
      const fee = feeOf(getRecurringServiceDetails(store.getState(), recurringServiceId));
      return pay(
        {
          asked,
          subject: `cancelling service ${recurringServiceId}`,
          amount: fee,
          change$: null,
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
          record$: () => isGone$(service, recurringServiceId),
          paid: () => {
            const isOpen = NavigationService.selectors.currentScreenName() === RouteNames.CancelRecurringServiceScreen;
            return [
              fetchRecurringServices(),
              ...(isOpen
                ? [backTo(RouteNames.ListRecurringServicesScreen), navigateTo(RouteNames.CancelationConfirmScreen)]
                : []),
            ];
          },
          failed: tellFailure,
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

export const cancelEpics = combineEpics(cancelAutoRenewEpic, cancelServiceEpic);
