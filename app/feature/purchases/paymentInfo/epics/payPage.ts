import { EMPTY, exhaustMap, filter, map, mergeMap, of, switchMap, take, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf, closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import type { ScreenParams } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addXOLPaymentMethod,
  getPaymentMethodPickerAction,
  getXOLPaymentMethods,
  saveXOLPaymentMethods,
  updatePrimaryPaymentMethod,
} from '@/feature/purchases/paymentInfo/actions';
import { canPay } from '@/feature/purchases/paymentInfo/cards';
import { changeMethods, reasonOf } from '@/feature/purchases/paymentInfo/epics/change';

const { firstNameInvalid, lastNameInvalid, unableToAssign } = strings.paymentInfo;

/**
 * Opens the page on which a payment method is entered. `exhaustMap` drops a second press, because that would reload the page
 * while the user is typing.
 */
const addXOLPaymentMethodEpic: Epic = (actions, _store, services) => {
  const { paymentInfoService, RouteNames } = services;
  return actions.pipe(
    ofType(addXOLPaymentMethod),
    exhaustMap((asked) =>
      of(asked).pipe(
        checkConnectionBefore(() =>
          paymentInfoService.addXOLPaymentMethod$().pipe(
            untilScreenLeft(services),
            map((webview) => navigateTo(RouteNames.AddXOLPaymentMethod, { webview, ...asked.payload })),
            catchFailure(),
          ),
        ),
      ),
    ),
  );
};

const invalid: Record<number, string | undefined> = {
  [RefusalCode.clubPayerFirstNameInvalid]: firstNameInvalid,
  [RefusalCode.clubPayerLastNameInvalid]: lastNameInvalid,
};

/**
 * Stores the payment method that was entered on the pay page. Closes the page after a refusal too, because its entries can't be
 * sent a second time.
 */
const updatePrimaryPaymentMethodEpic: Epic = (actions, { getState }, services) => {
  const { paymentInfoService, Payment, RouteNames } = services;
  const closePage = () => closeScreenOf(undefined, [RouteNames.AddXOLPaymentMethod], services);
  return actions.pipe(
    ofType(updatePrimaryPaymentMethod),
    changeMethods(services, {
      send: ({ payload: { transactionId } }) => {
        // To find the new method, the new list is compared with the old one. That works only if the old list was loaded.
        const isKnown = !Payment.areMethodsMissing(getState());
        const held = Payment.xolPaymentMethods(getState()).map(({ accountInfoId }) => accountInfoId);
        return paymentInfoService.assignPaymentMethodByTransactionID$(transactionId, {
          mark: held,
          find$: (known) =>
            paymentInfoService
              .getXOLPaymentMethods$()
              .pipe(map((methods) => methods.find(({ accountInfoId }) => isKnown && !known.includes(accountInfoId)))),
        });
      },
      done: closePage,
      refused: (failure) => [
        showInfo(unableToAssign, invalid[getErrorResponseData(failure)?.code ?? 0] ?? reasonOf(failure)),
        ...closePage(),
      ],
    }),
  );
};

/** Selects a new payment method at the checkout where it was added. */
const payWithAddedEpic: Epic = (actions, { getState }, services) => {
  const { Payment, RouteNames, User } = services;
  return actions.pipe(
    ofType(updatePrimaryPaymentMethod),
    switchMap(({ payload: { screenType } }) => {
      if (screenType === undefined || Payment.areMethodsMissing(getState())) return EMPTY;
      const userID = User.id(getState(), true);
      const held = Payment.xolPaymentMethods(getState()).map(({ accountInfoId }) => accountInfoId);
      return actions.pipe(
        // Waits for the next load of the payment methods. A list that was requested before the change lacks the new method.
        ofType(getXOLPaymentMethods),
        take(1),
        switchMap(() => actions.pipe(ofType(saveXOLPaymentMethods), take(1))),
        // Doesn't select the new method if the user has selected another one while the list was loading.
        takeUntil(
          actions.pipe(
            ofType(getPaymentMethodPickerAction),
            filter(({ payload }) => payload.screenType === screenType),
          ),
        ),
        // Ignores the list of another user, who may have signed in after the request failed.
        mergeMap(({ payload }) => (payload.userID === userID ? Payment.xolPaymentMethods(getState()) : [])),
        filter(({ accountInfoId }) => !held.includes(accountInfoId)),
        mergeMap((method) => {
          const isAnswered = ({ takesBankAccounts }: ScreenParams['PaymentMethodPicker']) =>
            canPay(method, takesBankAccounts);
          return [
            getPaymentMethodPickerAction(method, screenType),
            ...closeScreenWhere(isAnswered, [RouteNames.PaymentMethodPicker], services),
          ];
        }),
      );
    }),
  );
};

/** Epics for the page on which a card or a bank account is entered. */
export const payPageEpics = combineEpics(addXOLPaymentMethodEpic, payWithAddedEpic, updatePrimaryPaymentMethodEpic);
