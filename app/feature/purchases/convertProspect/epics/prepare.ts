/*
 * Handles three actions that prepare a guest for joining. The questions of a payment plan go to
 * the store together with the plan's id. A request to add a payment method opens the web page,
 * with the action's payload among the route parameters. When a transaction id comes back from that
 * page, its details are loaded, and the `type` in the action decides whether they are stored as
 * the payment due today or as the recurring one.
 */
import { catchError, exhaustMap, map, mergeMap, of, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, checkConnectionBefore, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  fetchDemographicFieldsAction,
  setDemographicFields,
  setDueTodayPaymentDetails,
  setRecurringPaymentDetails,
  toggleLoadingDemographic,
} from '@/feature/purchases/convertProspect/actions';
import {
  addProspectPaymentMethodAction,
  getDetailsByTransactionId,
  showActivityIndicator,
} from '@/feature/purchases/paymentInfo/actions';

/**
 * `switchMap` drops a running request when the next one starts. If the guest goes from plan A to
 * plan B, a late answer for A is never dispatched, so it can't replace the questions of B.
 */
const demographicFieldsEpic: Epic = (actions, _store, { convertProspectService }) =>
  actions.pipe(
    ofType(fetchDemographicFieldsAction),
    switchMap(({ payload: { paymentPlanId } }) =>
      convertProspectService.fetchDemographicFields$(paymentPlanId).pipe(
        map((fields) => setDemographicFields(fields, paymentPlanId)),
        catchFailure(),
        startWithEndWith(toggleLoadingDemographic(true), toggleLoadingDemographic(false)),
      ),
    ),
  );

/**
 * One handler for both payment epics, so they fail with the same message.
 */
const failed = handleServerError(strings.genericErrorMessages.contactClub);

/** Opens the web page on which the guest enters a card or a bank account. */
const addProspectPaymentMethodEpic: Epic = (actions, _store, services) => {
  const { paymentInfoService, RouteNames } = services;
  // `exhaustMap` ignores further requests while one is running, so a double tap can't open two
  // pages. `catchError` is inside the inner stream: a failure ends only this attempt, and the epic
  // keeps listening.
  return actions.pipe(
    ofType(addProspectPaymentMethodAction),
    exhaustMap((asked) =>
      of(asked).pipe(
        checkConnectionBefore(({ payload }) =>
          paymentInfoService.addXOLPaymentMethod$().pipe(
            untilScreenLeft(services),
            map((webview) =>
              navigateTo(RouteNames.AddXOLPaymentMethod, { webview, isFromConvertProspect: true, ...payload }),
            ),
            catchError(failed),
          ),
        ),
      ),
    ),
  );
};

/**
 * The pay page returns only a transaction id. Loads the details of that transaction, and closes the page only if that succeeds.
 */
const getDetailByTransactionIdEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getDetailsByTransactionId),
    exhaustRepeats(({ payload: { transactionId, type } }) =>
      services.paymentInfoService.getDetailByTransactionIdMethod$(transactionId.replaceAll('-', '')).pipe(
        mergeMap((details) => [
          (type === 'dueToday' ? setDueTodayPaymentDetails : setRecurringPaymentDetails)({ ...details, transactionId }),
          ...closeScreenOf(undefined, [services.RouteNames.AddXOLPaymentMethod], services),
        ]),
        catchError(failed),
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      ),
    ),
  );

/** Epics for the steps before a guest can join: questions and payment methods. */
export const prepareEpics = combineEpics(
  demographicFieldsEpic,
  addProspectPaymentMethodEpic,
  getDetailByTransactionIdEpic,
);
