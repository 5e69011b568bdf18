import { defer, EmptyError, map, mergeMap, type Observable } from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { userProfilesUpdate } from '@/common/user/actions';
import { endForm } from '@/common/workflow/endForm';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, ifConnected } from '@/core/requests/helpers';
import { forPressedForm, pressForm } from '@/core/requests/pressedForm';
import { leftFormOf } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { NoRoom, showNoRoom } from '@/feature/purchases/payments/notes';
import {
  assignGiftedClients,
  fetchCreditList,
  type Gift,
  getSelectedUserProfiles,
  giftSessionCredit,
  openGiftSessionCredits,
} from '@/feature/purchases/sessionCredits/actions';
import { giveOnce } from '@/feature/purchases/sessionCredits/giveOnce';
import { allowAddSessionCredits } from '@/feature/purchases/sessionCredits/selectors';
import { BULK_ACTION_STATUS, type GiftResult } from '@/feature/purchases/sessionCredits/types';
import {
  getAppointmentTypeList,
  refreshOpenAppointments,
  setAppointmentScreenEditMode,
} from '@/feature/schedule/appointments/actions';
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
        navigateTo(RouteNames.GiftSessionCredits, { sendOffer, clientID: sendOffer.selectedClients?.[0]?.userID }),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.DIALOG_ADD_SESSION_CREDIT_OPEN, { from: sendOffer.from }),
        ...(missing.length ? [getSelectedUserProfiles(missing)] : []),
      ];
    }),
  );

const idsOf = (results: GiftResult[], wanted: GiftResult['status']) =>
  results.filter(({ status }) => status === wanted).map(({ userID }) => userID);

type Given = Awaited<ReturnType<typeof giveOnce>>;
const clientsOf = ({ results = [] }: Given) => idsOf(results, Success);

/** Whether any client got credits. If not, the form stays open. */
const isGiven = (answer: Given) => !answer.isUnconfirmed && clientsOf(answer).length > 0;

/**
 * Returns the actions that close the form and go back to where the trainer came from: the client's profile, or the screen from
 * which the choice between an offer and credits was opened. Doesn't go back to the appointment by name, because the form of a
 * series of appointments is already closed.
 */
const findWay = ({ appointmentID, isFromAppointment }: Gift, { NavigationService: { selectors } }: Services) => {
  if (appointmentID || isFromAppointment) return [backTo(RouteNames.SendOffer), navigateBack()];
  return [selectors.isScreenInRoutes(RouteNames.Profile)() ? backTo(RouteNames.Profile) : navigateBack()];
};

/** Adds session credits. `exhaustRepeats` drops a second press, which would add them twice. */
const giftSessionCreditsEpic: Epic = (actions, { getState, dispatch }, services) => {
  const { InfoBlock, User } = services;
  const showGiftError = (isThere: boolean): Action[] => {
    if (!isThere) return [showInfo(texts.title, strings.infoBlock.unableToGiftCredits)];
    InfoBlock.showUnableToGiftCreditsBlock();
    return [];
  };
  return actions.pipe(
    ofType(giftSessionCredit),
    exhaustRepeats(({ payload }) => {
      const { sessionCredit, appointmentID, formOpened, knownUntil } = payload;
      const giver = { giverID: User.id(getState(), true), formOpened, knownUntil };
      const giveOnceMore = forPressedForm((since?: string) =>
        dispatch(giftSessionCredit({ ...payload, knownUntil: since })),
      );
      const follow = (answer: Given, isThere: boolean): Action[] => {
        const { results, isUnconfirmed, sentBefore } = answer;
        const time = sentBefore && getFormatDateTime(sentBefore);
        if (!results) {
          const buttons: AlertButton[] = [
            { text: strings.dialogs.cancel, style: 'cancel' },
            { text: texts.addOnceMore, onPress: () => giveOnceMore(sentBefore) },
          ];
          return [showPromt(texts.onceMoreTitle, texts.onceMore(time), buttons)];
        }
        if (isUnconfirmed) return [showInfo(texts.unconfirmedTitle, texts.unconfirmed), reloadOpenScreens()];
        const [given, refused] = [clientsOf(answer), idsOf(results, Fail)];
        if (!given.length) return showGiftError(isThere);
        if (appointmentID) return [assignGiftedClients(appointmentID, results, payload.unsaved)];
        const messages: Action[] = [];
        if (refused.length) messages.push(showInfo(texts.partialTitle, texts.partial(given.length, refused.length, 0)));
        else if (time) messages.push(showInfo(texts.givenBeforeTitle, texts.givenBefore(time)));
        else InfoBlock.showSessionCreditGiftedBlock();
        // Reloads the credits on screen only if their client has got new ones, because the trainer may have opened another
        // client's credits in the meantime.
        const shown = getState().sessionTracking.creditsOf ?? User.id(getState());
        return [...messages, ...(given.includes(shown) ? [fetchCreditList(shown)] : [])];
      };
      return defer(forPressedForm(() => giveOnce(sessionCredit, giver, services))).pipe(
        endForm(services, follow, {
          isSaved: isGiven,
          lead: () => findWay(payload, services),
          chosenOn: RouteNames.SendOffer,
        }),
        answerFailure((failure): Action[] => {
          // The user has signed out in the meantime.
          if (failure instanceof EmptyError) return [];
          return failure instanceof NoRoom ? [showNoRoom()] : showGiftError(!leftFormOf(failure));
        }),
        ifConnected,
      );
    }),
  );
};

/**
 * Books the clients who got credits. In an appointment they replace the current client, in a class they are added to the
 * others. The form with the unsaved changes closes when everything is saved.
 */
const assignGiftedClientsEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(assignGiftedClients),
    exhaustRepeats(({ payload }): Observable<Action> => {
      const { appointmentID, clientIDs: results, unsaved } = payload;
      const [given, refused] = [idsOf(results, Success), idsOf(results, Fail)];
      const isNew = ({ userID }: { userID?: number }) => given.includes(userID ?? 0);
      const { appointmentsService } = services;
      const end = pressForm(unsaved?.form, () =>
        endForm(services, (message: Action) => [message, refreshOpenAppointments(), refreshCalendar()], {
          close: () => [setAppointmentScreenEditMode(appointmentID, false)],
        }),
      );
      return appointmentsService.getAppointment$(appointmentID).pipe(
        mergeMap((appointment) => {
          const { id, appointmentType, eventCategory } = appointment;
          const isClass = eventCategory === EVENT_CATEGORY.CLASS;
          const seen = fieldsOf(appointment);
          const { appointmentTypeID } = appointmentType ?? {};
          const edited = unsaved?.edited ?? { id, appointmentTypeID, ...seen, seen };
          const staying = isClass ? (edited.attendents ?? []).filter((one) => !isNew(one)) : [];
          const next = [...staying, ...given.map((userID) => ({ userID }))];
          return appointmentsService.updateAppointment$({ ...edited, attendents: next }).pipe(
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
        end,
        answerFailure(() => [showInfo(texts.partialTitle, texts.partial(0, refused.length, given.length))]),
      );
    }),
  );

const getSelectedUserProfilesEpic: Epic = (actions, { getState }, { userService, Units, DateHelper }) =>
  actions.pipe(
    ofType(getSelectedUserProfiles),
    mergeMap(({ payload: { userIDs } }) =>
      userService.getProfiles$(userIDs, Units.units(getState()).unitBodystats).pipe(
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
