import { catchError, concat, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, checkConnectionBefore, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { sessionCreditGiftedSilent } from '@/feature/notifications/pushes/actions';
import { paymentMade } from '@/feature/purchases/paymentInfo/actions';
import {
  bookAppointmentFromSessionCredit,
  cancelAutoReNew,
  changeCreditsLoading,
  changeMyPurchaseLoading,
  fetchCreditList,
  fetchSessionBalance,
  fetchSubscriptionList,
  openSessionCredits,
  refreshSubscriptionList,
  SaveSessionCredits,
  saveSessionBalance,
  saveSubscriptionList,
  toggleLoadingSessionBalance,
} from '@/feature/purchases/sessionCredits/actions';
import { getPurchases, isLoadingPurchases } from '@/feature/purchases/sessionCredits/selectors';
import { APPOINTMENT_AVAILABILITY_PICKER_MODE } from '@/feature/schedule/addMenu/types';
import { openAvailabilityPicker } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { logoutUser } from '@/feature/signIn/login/actions';

const { bookingErrDescription, bookingErrTitle } = strings.appointmentSelfBooking;

/** The server's error code, or `null` without a response. */
const codeOf = (failure: unknown) => {
  const answer = getErrorResponseData(failure);
  return answer ? (answer.code ?? 0) : null;
};

/**
 * Loads credits or purchases, and stops when another user is selected. During a silent load the stored data `held` stays
 * visible.
 */
const load = (
  actions: ActionStream,
  request: Observable<Action>,
  changeLoading: typeof changeCreditsLoading | typeof changeMyPurchaseLoading,
  asked: Action,
  held?: unknown,
): Observable<Action> =>
  concat(
    of(...(isInPlace(asked) && held ? [] : [changeLoading(true)])),
    request.pipe(
      mergeMap((save) => [save, changeLoading(false)]),
      inPlaceOf(asked, held, { fail: (failure) => [changeLoading(false, codeOf(failure))] }),
    ),
  ).pipe(untilUserSwitched(actions));

const fetchCreditListEpic: Epic = (actions, { getState }, { SessionTrackingService, User }) =>
  actions.pipe(
    ofType(fetchCreditList),
    // Always shows a loading indicator, because the stored credits may already be used up.
    switchMap((asked) => {
      const { userID = User.id(getState()) } = asked.payload;
      const credits$ = SessionTrackingService.getCreditList(userID);
      const saved$ = credits$.pipe(map((credits) => SaveSessionCredits(credits, userID)));
      return load(actions, saved$, changeCreditsLoading, asked);
    }),
  );

const fetchSubscriptionListEpic: Epic = (actions, { getState }, { SessionTrackingService, User }) =>
  actions.pipe(
    ofType(fetchSubscriptionList, refreshSubscriptionList),
    switchMap((asked) => {
      const { userID = User.id(getState()) } = asked.payload ?? {};
      // If a loading indicator is already shown, the stored purchases are outdated. So keeps the indicator until the response.
      const held = isLoadingPurchases(getState()) ? undefined : getPurchases(getState(), userID);
      const purchases$ = SessionTrackingService.getSubscriptionList(userID);
      const saved$ = purchases$.pipe(map((purchases) => saveSubscriptionList(purchases, userID)));
      return load(actions, saved$, changeMyPurchaseLoading, asked, held);
    }),
  );

const cancelAutoReNewEpic: Epic = (actions, { getState }, { SessionTrackingService, User }) =>
  actions.pipe(
    ofType(cancelAutoReNew),
    exhaustRepeats((action) =>
      of(action).pipe(
        checkConnectionBefore(({ payload: { subscriptionID, shouldLogout } }) => {
          const state = getState();
          const body = { userID: User.id(state), subscriptionID };
          return SessionTrackingService.cancelSubscription(body, getPurchases(state) ?? []).pipe(
            map(() => (shouldLogout ? logoutUser() : refreshSubscriptionList())),
            catchError(handleServerError(strings.dialogs.errorSave, [refreshSubscriptionList()])),
          );
        }),
      ),
    ),
  );

const fetchSessionBalanceEpic: Epic = (actions, { getState }, { SessionTrackingService, User }) =>
  actions.pipe(
    ofType(fetchSessionBalance),
    switchMap(() =>
      concat(
        of(toggleLoadingSessionBalance(Status.Loading)),
        SessionTrackingService.getSessionBalance$(User.id(getState())).pipe(
          mergeMap((locations) => [saveSessionBalance(locations), toggleLoadingSessionBalance(Status.Success)]),
          catchFailure(toggleLoadingSessionBalance(Status.Error)),
        ),
      ).pipe(untilUserSwitched(actions)),
    ),
  );

const openSessionCreditsEpic: Epic = (actions, { getState }, { Group }) =>
  actions.pipe(
    ofType(openSessionCredits),
    mergeMap(({ payload: { userID } }): Action[] => [
      navigateTo(RouteNames.SessionCredit, { userID }),
      ...(Group.isXolReferralEnabled(getState()) ? [] : [fetchCreditList(userID)]),
    ]),
  );

/** Opens the available times of the client's own trainer, because clients can't book with other trainers. */
const bookAppointmentEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(bookAppointmentFromSessionCredit),
    map(({ payload }) => {
      const { trainerID, trainerName } = User.profile(getState());
      if (!trainerID) return showInfo(bookingErrTitle('book'), bookingErrDescription('book'));
      return openAvailabilityPicker({
        ...payload,
        mode: APPOINTMENT_AVAILABILITY_PICKER_MODE.NEW_SELF_BOOK,
        initTrainerID: trainerID,
        initTrainerName: trainerName,
      });
    }),
  );

const { AppointmentsSelfBook, AppointmentSelfBookSlots, MyPurchase, SessionBalanceReimagine, SessionCredit } =
  RouteNames;

/** Loads session credits. Loads nothing if the club's own system counts the sessions. */
const loadCredits = (state: RootState, userID?: number) =>
  Group.isXolReferralEnabled(state) ? [] : fetchCreditList(userID);
/** Actions after which the credits are reloaded: a booking uses a credit, and a cancellation may return it. */
const creditChanges = [refreshCalendar, sessionCreditGiftedSilent];

export const loadCreditsEpics = combineEpics(
  reloadEpic([SessionCredit], (params, state) => loadCredits(state, params?.userID), ...creditChanges),
  reloadEpic(
    [AppointmentsSelfBook, AppointmentSelfBookSlots],
    (_params, state) => loadCredits(state, state.sessionTracking.creditsOf),
    ...creditChanges,
  ),
  reloadEpic([MyPurchase], (params) => fetchSubscriptionList(params?.userID)),
  reloadEpic([SessionBalanceReimagine], () => fetchSessionBalance(), paymentMade),
  fetchCreditListEpic,
  fetchSubscriptionListEpic,
  cancelAutoReNewEpic,
  fetchSessionBalanceEpic,
  openSessionCreditsEpic,
  bookAppointmentEpic,
);
