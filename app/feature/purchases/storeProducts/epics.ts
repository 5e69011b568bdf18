import { concat, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, ifConnected, showUnconfirmed, startWithEndWith } from '@/core/requests/helpers';
import { isMaybeApplied, leftFormOf } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { saveThreadById } from '@/feature/community/messenger/actions/threadStore';
import { switchMessengerThread } from '@/feature/community/messenger/actions/threads';
import { paymentStatuses } from '@/feature/purchases/paymentInfo/types';
import {
  openProductShareScreen,
  openSendOffer,
  openViewProductScreen,
  sendMessageFromShareProduct,
  shareProductFromSendOffer,
  showActivityIndicator,
  showActivityIndicatorCouponList,
  showActivityIndicatorPlanList,
  storeGetCouponList,
  storeGetCouponListSuccess,
  storeGetPlanList,
  storeGetPlanListSuccess,
} from '@/feature/purchases/storeProducts/actions';
import { isCouponValid } from '@/feature/purchases/storeProducts/offers';
import { EventFromType } from '@/feature/purchases/storeProducts/types';

const { productOfferStrings: texts } = strings;
const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
/** The limit of the request, higher than any real number of products. */
const ALL = 1000;

const getPlanListEpic: Epic = (actions, _store, { storeService }) =>
  actions.pipe(
    ofType(storeGetPlanList),
    switchMap(() =>
      concat<Action[]>(
        of(showActivityIndicatorPlanList(true)),
        storeService.getPlanList$(0, ALL).pipe(
          mergeMap((plans) => [storeGetPlanListSuccess(plans), showActivityIndicatorPlanList(false)]),
          catchFailure(showActivityIndicatorPlanList(false, true)),
        ),
      ),
    ),
  );

const getCouponListEpic: Epic = (actions, _store, { storeService }) =>
  actions.pipe(
    ofType(storeGetCouponList),
    switchMap(() =>
      storeService.getCouponList$(0, ALL).pipe(
        map((coupons): Action => storeGetCouponListSuccess(coupons.filter(isCouponValid))),
        catchFailure(),
        startWithEndWith<Action>(showActivityIndicatorCouponList(true), showActivityIndicatorCouponList(false)),
      ),
    ),
  );

// The client's id and the conversation's id are parameters of the screens. Without them, an offer for one client would open the
// form that is still open for another.

const openProductShareEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openProductShareScreen),
    map(({ payload }) => {
      const clientID = payload.selectedClients?.[0]?.userID;
      const threadID = payload.threadInfo?.threadID;
      return navigateTo(RouteNames.ProductShare, { ...payload, clientID, threadID, transition });
    }),
  );

const openSendOfferEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openSendOffer),
    map(({ payload }) =>
      navigateTo(RouteNames.SendOffer, { ...payload, clientID: payload.selectedClients?.[0]?.userID, transition }),
    ),
  );

const openViewProductEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openViewProductScreen),
    map(() => navigateTo(RouteNames.ViewProduct, { transition })),
  );

/**
 * An offer from the calendar goes to all clients without credits, each in a separate message. Any other offer goes to one
 * client in their conversation with the trainer, which is opened afterwards.
 */
const shareFromSendOfferEpic: Epic = (actions, { getState }, services) => {
  const { messengerService, User } = services;
  return actions.pipe(
    ofType(shareProductFromSendOffer),
    exhaustRepeats(({ payload: { shareProductData } }): Observable<Action> | Action[] => {
      const state = getState();
      if (state.paymentInfo.paymentStatus === paymentStatuses.notEnabled) {
        const { message, title } =
          texts.paymentNotSetup[User.hasPrivilegeAdmin(state) ? 'hasPermission' : 'noPermission'];
        return [showInfo(title, message)];
      }
      const [client] = shareProductData.selectedClients ?? [];
      if (shareProductData.from === EventFromType.calendar || !client)
        return [openProductShareScreen(shareProductData)];
      const recipients = [client.userID];
      return messengerService.getThread({ recipients, userID: User.id(state, true), view: 'userList' }).pipe(
        // Stops if the trainer has opened another client's offer, because the message would go to the wrong client.
        untilScreenLeft(services),
        mergeMap(({ thread }): Action[] => {
          const offer = { ...shareProductData, selectedClients: [client], threadInfo: thread };
          return [...(thread ? [saveThreadById(thread)] : []), openProductShareScreen(offer)];
        }),
        answerFailure(() => [showInfo(texts.errorMsg)]),
        ifConnected,
      );
    }),
  );
};

const sendOfferEpic: Epic = (actions, _store, services) => {
  const { InfoBlock, messengerService, RouteNames } = services;
  return actions.pipe(
    ofType(sendMessageFromShareProduct),
    exhaustRepeats(({ payload: { isThreadShown, ...message } }) => {
      const { planID, couponID } = message.productInfo;
      const request = { ...message, type: 'text' as const, productInfo: { planID, couponID } };
      const isOne = message.recipients.length === 1;
      const sent$: Observable<number[]> = isOne
        ? messengerService.sendMessage(request)
        : messengerService.sendMassMessage(request).pipe(map(() => []));
      return sent$.pipe(
        endForm(
          services,
          ([threadID], isThere) => {
            if (isThreadShown && isThere && threadID) return [switchMessengerThread(threadID)];
            InfoBlock.showProductSharedBlock();
            return [];
          },
          {
            // Closes the form and the screen with the choice between an offer and free credits. If the conversation is shown,
            // it takes the place of that screen.
            lead: () => [backTo(RouteNames.SendOffer), ...(isThreadShown ? [] : [navigateBack()])],
            chosenOn: RouteNames.SendOffer,
          },
        ),
        answerFailure((failure) => {
          if (isMaybeApplied(failure)) return [showUnconfirmed()];
          if (leftFormOf(failure)) return [showInfo(strings.infoBlock.unableToShareProduct)];
          InfoBlock.showUnableToShareProductBlock();
          return [];
        }),
        startWithEndWith<Action>(showActivityIndicator(true), showActivityIndicator(false)),
        ifConnected,
      );
    }),
  );
};

/** Epics for offers of a trainer's products. */
export const storeProductEpics = combineEpics(
  getPlanListEpic,
  getCouponListEpic,
  openProductShareEpic,
  openSendOfferEpic,
  openViewProductEpic,
  shareFromSendOfferEpic,
  sendOfferEpic,
);
