import { catchError, defer, forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { userProfilesUpdate } from '@/common/user/actions';
import { showInfo } from '@/core/requests/actions';
import { createAddOnce } from '@/core/requests/addOnce';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, traceFailure } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  assignGiftedClients,
  fetchCreditList,
  getSelectedUserProfiles,
  giftEnded,
  giftSessionCredit,
  openGiftSessionCredits,
} from '@/feature/purchases/sessionCredits/actions';
import { allowAddSessionCredits } from '@/feature/purchases/sessionCredits/selectors';
import { BULK_ACTION_STATUS, type GiftResult, type SessionCreditGift } from '@/feature/purchases/sessionCredits/types';
import { getAppointmentTypeList, setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { Success, Fail } = BULK_ACTION_STATUS;
const texts = strings.sessionCredit.gift;

const openGiftSessionCreditsEpic: Epic = (actions, { getState }, { User, QlUsage }) =>
  actions.pipe(
    ofType(openGiftSessionCredits),
    mergeMap(({ payload: { sendOffer } }): Action[] => {
      const state = getState();
      if (!allowAddSessionCredits(state)) return [showInfo(texts.noAccessTitle, texts.noAccess)];
      const known = new Set([
        ...User.clients(state).map(({ id }) => id),
        ...Object.keys(User.profiles(state)).map(Number),
      ]);
      const missing = (sendOffer.selectedClients ?? []).map(({ userID }) => userID).filter((id) => !known.has(id));
      return [
        getAppointmentTypeList(0, undefined, { ignoreDeleted: true }),
        navigateTo(RouteNames.GiftSessionCredits, { sendOffer }),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.DIALOG_ADD_SESSION_CREDIT_OPEN, { from: sendOffer.from }),
        ...(missing.length ? [getSelectedUserProfiles(missing)] : []),
      ];
    }),
  );

type AddOnce = ReturnType<typeof createAddOnce>;
/** Gives once, although the answer may get lost and the trainer press again: what is new among the credits was given. */
const give = (gift: Gift, { SessionTrackingService: service }: Services, addOnce: AddOnce) =>
  service.getCreditList(gift.userID).pipe(
    mergeMap((before) => {
      const known = new Set(before.map(({ sessionCreditID }) => sessionCreditID));
      const find$ = () =>
        service
          .getCreditList(gift.userID)
          .pipe(
            map((credits) =>
              credits.find(
                ({ sessionCreditID, appointmentTypeID, amount }) =>
                  !known.has(sessionCreditID) &&
                  appointmentTypeID === gift.appointmentTypeID &&
                  amount === gift.sessionCount,
              ),
            ),
          );
      return addOnce<unknown>({ wish: gift, add$: () => service.giftSessionCredit$(gift), find$ });
    }),
  );
type Gift = Omit<SessionCreditGift, 'userIDs'> & { userID: number };

/** Gives each client their credits. One who is refused costs the others nothing. */
const giveEach = ({ userIDs, ...gift }: SessionCreditGift, services: Services, addOnce: AddOnce) =>
  forkJoin(
    userIDs.map((userID) =>
      give({ ...gift, userID }, services, addOnce).pipe(
        map((): GiftResult => ({ status: Success, userID })),
        catchError((failure) => {
          traceFailure(failure);
          return of<GiftResult>({ status: Fail, userID });
        }),
      ),
    ),
  );

const idsOf = (results: GiftResult[], wanted: GiftResult['status']) =>
  results.filter(({ status }) => status === wanted).map(({ userID }) => userID);

/** A second tap must not give twice. */
const giftSessionCreditsEpic: Epic = (actions, { getState }, services) => {
  const addOnce = createAddOnce(services);
  return actions.pipe(
    ofType(giftSessionCredit),
    exhaustRepeats(({ payload: { sessionCredit, appointmentID, isFromAppointment } }) =>
      giveEach(sessionCredit, services, addOnce).pipe(
        mergeMap((results): Action[] => {
          const { InfoBlock } = services;
          const [given, refused] = [idsOf(results, Success), idsOf(results, Fail)];
          if (!given.length) {
            InfoBlock.showUnableToGiftCreditsBlock();
            return [giftEnded()];
          }
          if (appointmentID) {
            return [assignGiftedClients(appointmentID, results), setAppointmentScreenEditMode(appointmentID, false)];
          }
          const leave = isFromAppointment ? navigateTo(RouteNames.Appointment) : backTo(RouteNames.Profile);
          if (refused.length) {
            const told = showInfo(texts.partialTitle, texts.partial(given.length, refused.length, 0));
            return [giftEnded(), told, leave];
          }
          InfoBlock.showSessionCreditGiftedBlock();
          // By now the trainer may look at another client's.
          const shown = getState().sessionTracking.creditsOf ?? services.User.id(getState());
          return [giftEnded(), ...(given.includes(shown) ? [fetchCreditList(shown)] : []), leave];
        }),
      ),
    ),
  );
};

/** In an appointment the clients with new credits take the place of who was there; in a class they join the others. */
const assignGiftedClientsEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(assignGiftedClients),
    exhaustRepeats(({ payload: { appointmentID, clientIDs: results } }): Observable<Action> => {
      const [given, refused] = [idsOf(results, Success), idsOf(results, Fail)];
      const isNew = ({ userID }: { userID?: number }) => given.includes(userID ?? 0);
      return appointmentsService.getAppointment$(appointmentID).pipe(
        mergeMap(({ id, startDate, endDate, appointmentType, notes, attendents = [], locationID, eventCategory }) => {
          const isClass = eventCategory === EVENT_CATEGORY.CLASS;
          const others = attendents
            .filter((one) => !isNew(one))
            .map(({ userID, externalID }) => ({ userID, externalID }));
          const staying = isClass ? others : [];
          const next = [...staying, ...given.map((userID) => ({ userID }))];
          const appointment = { id, startDate, endDate, appointmentTypeID: appointmentType?.appointmentTypeID, notes };
          const change = { ...appointment, locationID, restoreSessionCredits: false, dryRun: false, attendents: next };
          return appointmentsService.updateAppointment$(change).pipe(
            onlyAccepted,
            map(({ data }) => {
              const category = isClass ? 'class' : 'appointment';
              const notBooked = (data.addUserErrors ?? []).filter(isNew).length;
              return notBooked || refused.length
                ? showInfo(
                    texts.partialTitle,
                    texts.partial(given.length - notBooked, refused.length, notBooked, category),
                  )
                : showInfo(texts.bookedTitle(category, next.length), texts.booked[category]);
            }),
          );
        }),
        mergeMap((told) => [giftEnded(), told, navigateTo(RouteNames.Appointment), refreshCalendar()]),
        answerFailure(() => [giftEnded(), showInfo(texts.error), navigateTo(RouteNames.Appointment)]),
      );
    }),
  );

const getSelectedUserProfilesEpic: Epic = (actions, { getState }, { userService, Units, DateHelper }) =>
  actions.pipe(
    ofType(getSelectedUserProfiles),
    mergeMap(({ payload: { userIDs } }) =>
      defer(() => userService.getProfiles(userIDs, Units.units(getState()).unitBodystats)).pipe(
        mergeMap(({ usrProfile = [] }): Action[] => {
          const timestamp = DateHelper.getTimeStamp();
          return [
            userProfilesUpdate(Object.fromEntries(usrProfile.map((one) => [one.id, { ...one, timestamp }]))),
            ...(usrProfile.length < userIDs.length ? [showInfo(texts.error)] : []),
          ];
        }),
        answerFailure(() => [showInfo(texts.error)]),
      ),
    ),
  );

export const giftCreditsEpics = combineEpics(
  openGiftSessionCreditsEpic,
  giftSessionCreditsEpic,
  assignGiftedClientsEpic,
  getSelectedUserProfilesEpic,
);
