import { filter, map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace, switchLoad } from '@/core/requests/inPlace';
import { RefusalCode } from '@/core/server/refusalCodes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  deleteXOLPaymentMethod,
  getXOLPaymentMethods,
  markPaymentMethodsOutdated,
  resetPaymentSlot,
  saveXOLPaymentMethods,
  setCardOnFile,
  setPrimaryPaymentMethod,
  showActivityIndicator,
  updateXOLPaymentMethod,
} from '@/feature/purchases/paymentInfo/actions';
import { changeMethods, reasonOf } from '@/feature/purchases/paymentInfo/epics/change';
import { forgetPicked } from '@/feature/purchases/paymentInfo/epics/picker';
import { paymentSlotNames } from '@/feature/purchases/paymentInfo/types';

const { PaymentInfoReimagined, PaymentInfoXOL, PaymentMethodInfoXOL } = RouteNames;

const texts = strings.paymentInfo;

type Shown = ScreenParams['PaymentMethodInfoXOL'];

/** Loads the member's payment methods. After a change, the loading indicator covers the old list, because it is outdated. */
const getXOLPaymentCardEpic: Epic = (actions, { getState }, { paymentInfoService, Group, Payment, User }) =>
  actions.pipe(
    ofType(getXOLPaymentMethods),
    filter(() => Group.isXOLGroupEnabled(getState())),
    switchLoad(showActivityIndicator, (asked) => {
      const userID = User.id(getState(), true);
      const held = getState().paymentInfo.XOLPaymentMethods[userID];
      const isOutdated = Payment.areMethodsOutdated(getState()) || !isInPlace(asked);
      return paymentInfoService.getXOLPaymentMethods$().pipe(
        map((data) => saveXOLPaymentMethods({ data, userID })),
        inPlaceOf(asked, isOutdated ? undefined : held, {
          progress: showActivityIndicator,
          fail: (failure) => {
            if (held && !isOutdated) return [];
            // Without a list, the checkouts say that it couldn't be loaded. An old list also needs a message.
            const message = showInfo(strings.paymentInfoXOL.notLoaded, getErrorResponseData(failure)?.message);
            return [markPaymentMethodsOutdated(userID), ...(held ? [message] : [])];
          },
        }),
      );
    }),
  );

/** Tells whether a payment method is a bank account. A message must not call it a card. */
const isBankAccount = (state: RootState, { Payment }: Pick<Services, 'Payment'>, accountInfoId: string | number) => {
  const method = Payment.getPaymentMethodById(state, accountInfoId);
  return method !== undefined && !Payment.isCreditCard(method);
};

/** Selects the payment method that pays the membership dues. */
const setPrimaryPaymentMethodEpic: Epic = (
  actions,
  { getState },
  { NavigationService, paymentInfoService, InfoBlock, Payment },
) =>
  actions.pipe(
    ofType(setPrimaryPaymentMethod),
    changeMethods(
      { NavigationService },
      {
        send: ({ payload: { accountInfoId } }) =>
          paymentInfoService.assignPaymentMethodToPaymentSlot$({ targetSlot: paymentSlotNames.primary, accountInfoId }),
        done: ({ payload }) => {
          const method = Payment.getPaymentMethodById(getState(), payload.accountInfoId);
          if (method && Payment.isCreditCard(method)) InfoBlock.showCardSetAsMembership();
          else InfoBlock.showAccountSetAsMembership();
          return forgetPicked();
        },
        refused: (failure) => {
          const isNotAllowed = getErrorResponseData(failure)?.code === RefusalCode.clubPaymentMethodNotAllowed;
          return [
            showInfo(isNotAllowed ? texts.paymentMethodNotAllowed : reasonOf(failure, texts.cannotSetupPaymentMethod)),
          ];
        },
      },
    ),
  );

const setCardOnFileEpic: Epic = (actions, _store, { NavigationService, paymentInfoService, InfoBlock }) =>
  actions.pipe(
    ofType(setCardOnFile),
    changeMethods(
      { NavigationService },
      {
        send: ({ payload: { accountInfoId } }) =>
          paymentInfoService.assignPaymentMethodToPaymentSlot$({
            targetSlot: paymentSlotNames.cardOnFile,
            accountInfoId,
          }),
        done: () => {
          InfoBlock.showCardSetAsOneTime();
          return forgetPicked();
        },
        refused: (failure) => [showInfo(texts.canNotSetCardOnFile, reasonOf(failure))],
      },
    ),
  );

const resetPaymentSlotEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(resetPaymentSlot),
    changeMethods(services, {
      send: ({ payload }) => services.paymentInfoService.resetPaymentSlot$(payload),
      done: ({ payload }) => {
        if (isBankAccount(getState(), services, payload.accountInfoId)) services.InfoBlock.showRemovedBlock();
        else services.InfoBlock.showCardUnassigned();
        return [];
      },
      refused: (failure) => [showInfo('', reasonOf(failure))],
    }),
  );

const deleteXOLPaymentMethodEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteXOLPaymentMethod),
    changeMethods(services, {
      send: ({ payload }) => services.paymentInfoService.deletePaymentMethod$(payload.accountInfoId),
      done: ({ payload }) => {
        if (isBankAccount(getState(), services, payload.accountInfoId)) services.InfoBlock.showDeletedBlock();
        else services.InfoBlock.showCardDeletedBlock();
        const isMeant = ({ accountInfoId }: Shown) => String(accountInfoId) === payload.accountInfoId;
        return closeScreenWhere(isMeant, [PaymentMethodInfoXOL], services);
      },
      refused: (failure) => [showInfo(texts.canNotDelete, reasonOf(failure))],
    }),
  );

/** Saves the new expiry date of a card. The form keeps its entries after a refusal. */
const updateXOLPaymentMethodEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(updateXOLPaymentMethod),
    changeMethods(services, {
      send: ({ payload }) => services.paymentInfoService.updateXOLPaymentMethod$(payload),
      done: ({ payload: { accountInfoId } }) => {
        // Whether a screen shows this card with the message that its last payment failed. That message was about the old expiry
        // date, so the screen is opened again without it.
        const hasFailed = (shown: Shown) =>
          shown.paymentFailed === true && String(shown.accountInfoId) === accountInfoId;
        const renewed = navigateTo(PaymentMethodInfoXOL, { accountInfoId }, accountInfoId);
        return [
          ...closeScreenWhere(hasFailed, [PaymentMethodInfoXOL], services, [renewed]),
          qlUsageThrowEvent(services.QlUsage.EVENT_ACTION.PAYMENT_CREDIT_CARD_SAVE_COMPLETE),
        ];
      },
      refused: (failure) => [showInfo(reasonOf(failure))],
    }),
  );

export const paymentMethodEpics = combineEpics(
  getXOLPaymentCardEpic,
  setPrimaryPaymentMethodEpic,
  setCardOnFileEpic,
  resetPaymentSlotEpic,
  deleteXOLPaymentMethodEpic,
  updateXOLPaymentMethodEpic,
  reloadEpic([PaymentInfoXOL, PaymentInfoReimagined, PaymentMethodInfoXOL], () => getXOLPaymentMethods()),
);
