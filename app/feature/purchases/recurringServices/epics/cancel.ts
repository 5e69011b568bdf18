import { EMPTY, exhaustMap, expand, map, mergeMap, type Observable, of, reduce } from 'rxjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { createAddOnce } from '@/core/requests/addOnce';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cancelRecurringService,
  cancelRecurringServiceAutoRenew,
  fetchRecurringServices,
  setAutoRenewOff,
  toggleLoadingDetails,
} from '@/feature/purchases/recurringServices/actions';
import type { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';

const { error, somethingWentWrong } = strings.recurringServiceStrings;

/** Covers the screen meanwhile, and tells why it didn't work. */
const change = (change$: () => Observable<Action>) =>
  of(undefined).pipe(
    checkConnectionBefore(() =>
      change$().pipe(
        answerFailure((failure) => [showInfo(error, getErrorResponseData(failure)?.message ?? somethingWentWrong)]),
      ),
    ),
    startWithEndWith(toggleLoadingDetails(true), toggleLoadingDetails(false)),
  );

const cancelAutoRenewEpic: Epic = (actions, { getState }, { User, xolCancelRecurringService: service }) => {
  const once = createAddOnce();
  return actions.pipe(
    ofType(cancelRecurringServiceAutoRenew),
    exhaustMap(({ payload }) =>
      change(() =>
        once({
          wish: { ...payload, userID: User.id(getState(), true) },
          add$: () => service.cancelAutoRenew$(payload).pipe(map(() => true)),
          find$: () =>
            service
              .fetchServiceDetails$(payload)
              .pipe(map((details) => details.recurringServiceDetails?.[0]?.autoRenew === 'false' || undefined)),
        }).pipe(map(() => setAutoRenewOff(payload.recurringServiceId))),
      ),
    ),
  );
};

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

/** It may cost a fee, which is charged once though the answer gets lost. */
const cancelServiceEpic: Epic = (actions, { getState }, services) => {
  const { NavigationService, User, xolCancelRecurringService: service } = services;
  const once = createAddOnce();
  return actions.pipe(
    ofType(cancelRecurringService),
    exhaustMap(({ payload }) =>
      change(() =>
        once({
          wish: { id: payload.recurringServiceId, userID: User.id(getState(), true) },
          add$: () => service.cancelRecurringService$(payload).pipe(map(() => true)),
          find$: () => isGone$(service, payload.recurringServiceId).pipe(map((isGone) => isGone || undefined)),
        }).pipe(
          mergeMap(() => {
            const isOpen = NavigationService.selectors.currentScreenName() === RouteNames.CancelRecurringServiceScreen;
            return [
              fetchRecurringServices(),
              ...(isOpen
                ? [backTo(RouteNames.ListRecurringServicesScreen), navigateTo(RouteNames.CancelationConfirmScreen)]
                : []),
            ];
          }),
        ),
      ),
    ),
  );
};

export const cancelEpics = combineEpics(cancelAutoRenewEpic, cancelServiceEpic);
