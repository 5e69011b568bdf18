import { defer, EmptyError, from, map, mergeMap, type Observable } from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { userProfilesUpdate } from '@/common/user/actions';
import { rememberScreen } from '@/common/user/requests/leaveScreen';
import { loadAnew, showInfo, showPromt } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { NoRoom, tellNoRoom } from '@/feature/purchases/payments/notes';
import {
  assignGiftedClients,
  fetchCreditList,
  getSelectedUserProfiles,
  giftEnded,
  giftSessionCredit,
  openGiftSessionCredits,
} from '@/feature/purchases/sessionCredits/actions';
import { giveOnce } from '@/feature/purchases/sessionCredits/giveOnce';
import { allowAddSessionCredits } from '@/feature/purchases/sessionCredits/selectors';
import { BULK_ACTION_STATUS, type GiftResult } from '@/feature/purchases/sessionCredits/types';
import { getAppointmentTypeList, setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import type { AlertButton } from '@/platform/alert/types';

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

const idsOf = (results: GiftResult[], wanted: GiftResult['status']) =>
  results.filter(({ status }) => status === wanted).map(({ userID }) => userID);

/**
 * Leads back to where the trainer came from: the profile, or whatever lies below the choice between an offer and credits. That
 * needn't be an appointment, since the form of a series is closed by then. A link may have led elsewhere meanwhile.
 */
const leaveForm = (services: Services, isFromAppointment = false) => {
  const isOpen = rememberScreen(services, RouteNames.GiftSessionCredits);
  const isFromProfile = services.NavigationService.selectors.isScreenInRoutes(RouteNames.Profile);
  const findWay = () => {
    if (isFromAppointment) return [backTo(RouteNames.SendOffer), navigateBack()];
    // It may have been opened anew over the form, and closed.
    return [isFromProfile() ? backTo(RouteNames.Profile) : navigateBack()];
  };
  return () => (isOpen() ? findWay() : []);
};

/** A second tap must not give twice. */
const giftSessionCreditsEpic: Epic = (actions, { getState, dispatch }, services) =>
  actions.pipe(
    ofType(giftSessionCredit),
    exhaustRepeats(({ payload }) => {
      const { sessionCredit, appointmentID, formOpened, isFromAppointment, knownUntil } = payload;
      const { InfoBlock, User } = services;
      const leave = leaveForm(services, isFromAppointment);
      const giver = { giverID: User.id(getState(), true), formOpened, knownUntil };
      return from(giveOnce(sessionCredit, giver, services)).pipe(
        mergeMap(({ results, isUnconfirmed, sentBefore }): Action[] => {
          const time = sentBefore && getFormatDateTime(sentBefore);
          if (!results) {
            const giveOnceMore = () => dispatch(giftSessionCredit({ ...payload, knownUntil: sentBefore }));
            const buttons: AlertButton[] = [
              { text: strings.dialogs.cancel, style: 'cancel' },
              { text: texts.addOnceMore, onPress: giveOnceMore },
            ];
            return [giftEnded(), showPromt(texts.onceMoreTitle, texts.onceMore(time), buttons)];
          }
          if (isUnconfirmed) return [giftEnded(), showInfo(texts.unconfirmedTitle, texts.unconfirmed), loadAnew()];
          const [given, refused] = [idsOf(results, Success), idsOf(results, Fail)];
          if (!given.length) {
            InfoBlock.showUnableToGiftCreditsBlock();
            return [giftEnded()];
          }
          if (appointmentID) {
            return [
              assignGiftedClients(appointmentID, results, payload.restoreSessionCredits, payload.seen),
              setAppointmentScreenEditMode(appointmentID, false),
            ];
          }
          const told: Action[] = [];
          if (refused.length) told.push(showInfo(texts.partialTitle, texts.partial(given.length, refused.length, 0)));
          else if (time) told.push(showInfo(texts.givenBeforeTitle, texts.givenBefore(time)));
          else InfoBlock.showSessionCreditGiftedBlock();
          // By now the trainer may look at another client's.
          const shown = getState().sessionTracking.creditsOf ?? User.id(getState());
          return [giftEnded(), ...told, ...(given.includes(shown) ? [fetchCreditList(shown)] : []), ...leave()];
        }),
        answerFailure((failure): Action[] => {
          // They have signed out meanwhile.
          if (failure instanceof EmptyError) return [];
          if (failure instanceof NoRoom) return [giftEnded(), tellNoRoom()];
          InfoBlock.showUnableToGiftCreditsBlock();
          return [giftEnded()];
        }),
      );
    }),
  );

/** In an appointment the clients with new credits take the place of who was there; in a class they join the others. */
const assignGiftedClientsEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(assignGiftedClients),
    exhaustRepeats(({ payload }): Observable<Action> => {
      const { appointmentID, clientIDs: results, restoreSessionCredits } = payload;
      const [given, refused] = [idsOf(results, Success), idsOf(results, Fail)];
      const isNew = ({ userID }: { userID?: number }) => given.includes(userID ?? 0);
      const { appointmentsService } = services;
      const leave = leaveForm(services, true);
      return appointmentsService.getAppointment$(appointmentID).pipe(
        mergeMap((appointment) => {
          const { id, appointmentType, eventCategory } = appointment;
          const isClass = eventCategory === EVENT_CATEGORY.CLASS;
          const seen = payload.seen ?? fieldsOf(appointment);
          const staying = isClass ? (seen.attendents ?? []).filter((one) => !isNew(one)) : [];
          const next = [...staying, ...given.map((userID) => ({ userID }))];
          const { appointmentTypeID } = appointmentType ?? {};
          const change = { id, appointmentTypeID, ...seen, seen, attendents: next, restoreSessionCredits };
          return appointmentsService.updateAppointment$(change).pipe(
            map((addUserErrors) => {
              const category = isClass ? 'class' : 'appointment';
              const notBooked = addUserErrors.filter(isNew).length;
              return notBooked || refused.length
                ? showInfo(
                    texts.partialTitle,
                    texts.partial(given.length - notBooked, refused.length, notBooked, category),
                  )
                : showInfo(texts.bookedTitle(category, next.length), texts.booked[category]);
            }),
          );
        }),
        mergeMap((told) => [giftEnded(), told, ...leave(), refreshCalendar()]),
        answerFailure(() => [giftEnded(), showInfo(texts.error), ...leave()]),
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
