import { map, mergeMap, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { catchFailure } from '@/core/requests/helpers';
import { inPlace, inPlaceOf, switchLoad } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  deleteCardInfo,
  getCard,
  openPaymentHistory,
  openPaymentInfo,
  refreshCurrency,
  refreshPaymentAccount,
  saveCurrencies,
  savePaymentSettings,
  showActivityIndicator,
  updateCardInfo,
} from '@/feature/purchases/paymentInfo/actions';
import { settingsSetupComplete } from '@/feature/signIn/loginSequence/actions';

const getAccountEpic: Epic = (actions, { getState }, { paymentInfoService, Payment }) =>
  actions.pipe(
    // Checks whether clients can pay online each time the app is opened, because the business may enable payments while the
    // user stays signed in.
    ofType(settingsSetupComplete, refreshPaymentAccount, fullRefreshApp, resumeApp),
    switchMap(() =>
      paymentInfoService.getAccount().pipe(
        mergeMap((account) => {
          const status = Payment.paymentStatus(account);
          const settings = [savePaymentSettings(status, account.stripePublishKey), refreshCurrency()];
          // Loads the client's card only when payments have just been enabled. Later, the screens that show the card load it
          // themselves.
          const isNew = Payment.enabled(status) && !Payment.isPaymentEnabled(getState());
          return isNew ? [...settings, getCard()] : settings;
        }),
        catchFailure(),
      ),
    ),
  );

const getCurrenciesEpic: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(refreshCurrency),
    switchMap(() => paymentInfoService.getAllCurrencies$().pipe(map(saveCurrencies), catchFailure())),
  );

/** Loads the card that pays. If the user has several, that is the first one. */
const getCardEpic: Epic = (actions, { getState }, { paymentInfoService, User }) =>
  actions.pipe(
    ofType(getCard),
    switchLoad(showActivityIndicator, (asked) =>
      paymentInfoService.getCard(User.id(getState(), true)).pipe(
        map(([card]) => {
          if (!card) return deleteCardInfo();
          const { cardID, name, brand, last4 } = card;
          return updateCardInfo({ cardID, name, brand, last4 });
        }),
        inPlaceOf(asked, getState().paymentInfo.card !== undefined, {
          progress: showActivityIndicator,
          fail: () => [],
        }),
      ),
    ),
  );

const openPaymentInfoEpic: Epic = (actions, { getState }, { Group }) =>
  actions.pipe(
    ofType(openPaymentInfo),
    mergeMap(() => {
      if (!Group.hasClubAppAddOn(getState())) return [navigateTo(RouteNames.PaymentInfo), inPlace(getCard())];
      const { PaymentInfoReimagined, PaymentInfoXOL } = RouteNames;
      return [navigateTo(Group.allowTotalRedesign(getState()) ? PaymentInfoReimagined : PaymentInfoXOL)];
    }),
  );

const openPaymentHistoryEpic: Epic = (actions, { getState }, { Group }) =>
  actions.pipe(
    ofType(openPaymentHistory),
    map(() => {
      const { PaymentHistoryReimagined, PaymentHistoryXOL } = RouteNames;
      return navigateTo(Group.allowTotalRedesign(getState()) ? PaymentHistoryReimagined : PaymentHistoryXOL);
    }),
  );

/**
 * Epics for the business's payment account, its currencies and the card in a trainer's store, and for opening a member's
 * payment screens.
 */
export const accountEpics = combineEpics(
  getAccountEpic,
  getCurrenciesEpic,
  getCardEpic,
  // The client enters the card outside the app. So loads it again when the client comes back to the screen that shows it.
  reloadEpic([RouteNames.PaymentInfo], () => getCard()),
  openPaymentInfoEpic,
  openPaymentHistoryEpic,
);
