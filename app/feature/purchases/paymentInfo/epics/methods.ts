import { filter, map, switchMap } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  getXOLPaymentMethods,
  saveXOLPaymentMethods,
  showActivityIndicator,
} from '@/feature/purchases/paymentInfo/actions';

/** The newest list wins: it is asked for again after every change. */
const getXOLPaymentCardEpic: Epic = (actions, { getState }, { paymentInfoService, Group, User }) =>
  actions.pipe(
    ofType(getXOLPaymentMethods),
    filter(() => Group.isXOLGroupEnabled(getState())),
    switchMap(() => {
      const userID = User.id(getState(), true);
      return paymentInfoService.getXOLPaymentMethods$().pipe(
        map((data) => saveXOLPaymentMethods({ data, userID })),
        catchFailure(),
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      );
    }),
  );

export const paymentMethodEpics = combineEpics(getXOLPaymentCardEpic);
