import { map, mergeMap, type Observable, of } from 'rxjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { rememberScreen } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo, showPromt } from '@/core/requests/actions';
import {
  addSubjectToQuestion,
  answerFailure,
  getErrorResponseData,
  ifConnected,
  isConnected,
} from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { forPressedForm, getPressedForm } from '@/core/requests/pressedForm';
import { mergeEdit } from '@/core/server/mergeEdit';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { openSendOffer } from '@/feature/purchases/storeProducts/actions';
import {
  addAppointments,
  addRepeatAppointment,
  appt,
  fetchAppointment,
  handleAppointmentErrorCase,
  openAppointment,
  openAppointmentCancelReason,
  refreshOpenAppointments,
  removeAppointment,
  setAppointmentScreenEditMode,
  updateAppointment,
} from '@/feature/schedule/appointments/actions';
import { keys } from '@/feature/schedule/appointments/appointmentChange';
import { buildAddAppointmentErrorMessage } from '@/feature/schedule/appointments/bookingErrors';
import { type Editable, editableOf } from '@/feature/schedule/appointments/editable';
import { buildRespErrorMessage } from '@/feature/schedule/appointments/epics/answers';
import { ask, latestOf, questionOf } from '@/feature/schedule/appointments/epics/ask';
import {
  refreshOffering,
  refuseVideoCall,
  showSaved$,
  whileAsking,
} from '@/feature/schedule/appointments/epics/saving';
import { showCancelled } from '@/feature/schedule/appointments/epics/showChange';
import { nameAppointment } from '@/feature/schedule/appointments/questions';
import { generateError, getEventCategory, hasTimeConflict } from '@/feature/schedule/appointments/rules';
import { getApptById, isGroupAppt } from '@/feature/schedule/appointments/selectors';
import { countBooked, mergeSkippedDays } from '@/feature/schedule/appointments/seriesErrors';
import {
  type AddUserError,
  type AppointmentData,
  type Decisions,
  EVENT_CATEGORY,
} from '@/feature/schedule/appointments/types';
import { refreshCalendar, removeCalendarItem, restoreCalendarItem } from '@/feature/schedule/calendar/actions';
import { keepShown } from '@/feature/schedule/calendar/shownChanges';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const texts = strings.appt;
const { bookAgain } = strings.appointmentTexts.appointmentErrorMessage;

const isForCredits = (failure: unknown) => getErrorResponseData(failure)?.code === RefusalCode.noSessionCredit;
const aboutType = ({ appointmentTypeID }: AppointmentData, appointmentID?: number) => ({
  appointmentTypeID: Number(appointmentTypeID),
  appointmentID,
});

type Booked = {
  addUserErrors: AddUserError[];
  successCount: number;
  /** The id of a single appointment. Missing for a series. */
  id?: number;
};

/**
 * Books the appointment and closes the form. Then shows which clients couldn't be booked. If nobody could be booked, the form
 * stays open behind that message.
 */
const book = (request: Observable<Booked>, data: AppointmentData, state: RootState, services: Services) => {
  const isInSession = services.User.isClientSession(state);
  return request.pipe(
    endForm(services, ({ id, addUserErrors, successCount }, isThere): Action[] => {
      services.InfoBlock.showAddedBlock();
      return [
        // A client's calendar contains only the data for its rows, so load the complete appointment separately.
        ...(isInSession && id ? [fetchAppointment(id)] : []),
        refreshCalendar(),
        ...(addUserErrors.length
          ? [
              ...(id && isThere ? [openAppointment({ id })] : []),
              handleAppointmentErrorCase(addUserErrors, successCount, null, aboutType(data, id)),
            ]
          : []),
      ];
    }),
    answerFailure((failure): Action[] =>
      isForCredits(failure)
        ? [
            handleAppointmentErrorCase(
              generateError(data.attendents, RefusalCode.noSessionCredit),
              0,
              null,
              aboutType(data),
            ),
          ]
        : [refreshCalendar(), buildRespErrorMessage(failure, texts.errorUnableToSave)],
    ),
    ifConnected,
  );
};

export const add: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addAppointments),
    mergeMap(({ payload: { data, dates } }): Observable<Action> | Action[] => {
      if (!dates.length) return [];
      const state = getState();
      const refusal = refuseVideoCall(state, data.actionInfo, services);
      if (refusal) return refusal;
      const { appointmentsService, User } = services;
      const userID = User.id(state, true);
      const request = appointmentsService.addAppointment$({ data, dates }, userID).pipe(
        map(({ ids: [id], addUserErrors }) => ({
          id,
          addUserErrors,
          successCount: (data.attendents?.length ?? 0) - addUserErrors.length,
        })),
      );
      return book(request, data, state, services);
    }),
  );

const addSeries: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addRepeatAppointment),
    mergeMap(({ payload }): Observable<Action> | Action[] => {
      const { data, dates } = payload;
      const state = getState();
      const refusal = refuseVideoCall(state, data.actionInfo, services);
      if (refusal) return refusal;
      const { appointmentsService, User } = services;
      const userID = User.id(state, true);
      const request = appointmentsService.addSeries$(payload, userID).pipe(
        map(({ ids, addUserErrors }) => ({
          addUserErrors: mergeSkippedDays(addUserErrors, data.attendents, dates.length - ids.length),
          successCount: countBooked(addUserErrors, data.attendents, dates.length),
        })),
      );
      return book(request, data, state, services);
    }),
  );

/**
 * Saves a changed appointment. For a class, the server first tells which clients would lose their place. A planned video call
 * with one client can be changed even if the business has no credit left for video calls.
 */
export const update: Epic = (actions, { getState, dispatch }, services) =>
  actions.pipe(
    ofType(updateAppointment),
    mergeMap(({ payload: { data } }): Observable<Action> | Action[] => {
      const { id, attendents = [] } = data;
      const form = getPressedForm();
      const state = getState();
      const known = getApptById(state, id);
      const category = known && getEventCategory(known);
      const refusal = category === EVENT_CATEGORY.CLASS && refuseVideoCall(state, data.actionInfo, services);
      if (refusal) return [setAppointmentScreenEditMode(id, false), ...refusal];
      const about = aboutType(data, id);
      const goOn = forPressedForm((decisions: Decisions) => dispatch(updateAppointment({ ...data, ...decisions })));
      return services.appointmentsService.updateAppointment$({ keptOut: [], ...data }).pipe(
        mergeMap((addUserErrors) => {
          // The trainer has already agreed to exclude clients with a conflicting appointment, so don't report them again.
          const errors = addUserErrors.filter((error) => !hasTimeConflict(error));
          const booked = attendents.length - addUserErrors.length;
          const edit = (latest: Editable) => mergeEdit(editableOf(data.seen), editableOf(data), latest, keys);
          return showSaved$(id, { edit, errors: addUserErrors }, getState, services).pipe(
            map((shown) => [
              ...shown,
              ...(errors.length ? [handleAppointmentErrorCase(errors, booked, null, about)] : []),
              ...refreshOffering(state, category, services),
            ]),
          );
        }),
        // Don't close the screen, because it now shows the saved appointment instead of the form.
        endForm(services, (next) => next, { close: () => [] }),
        answerFailure((failure): Action[] => {
          if (isForCredits(failure)) {
            const errors = generateError(attendents, RefusalCode.noSessionCredit);
            const readAgain = () => dispatch(inPlace(fetchAppointment(id)));
            const unsaved = { edited: data, form };
            return [handleAppointmentErrorCase(errors, 0, readAgain, { ...about, unsaved }, true)];
          }
          const question = questionOf(failure);
          const asked = ask(question, goOn, () => dispatch(refreshCalendar()));
          if (asked) return [asked];
          // If another user has changed the appointment, store the newer version, so that the trainer continues with it.
          const appointment = latestOf(failure);
          return [
            ...(appointment ? [appt(appointment)] : []),
            refreshCalendar(),
            buildRespErrorMessage(failure, texts.errorUnableToSave),
          ];
        }),
        ifConnected,
      );
    }),
  );

const explainRemoval = (failure: unknown) => {
  const reasons: Record<number, string> = {
    403: texts.errorDeleteEventPermission,
    [RefusalCode.appointmentInProgress]: texts.errorDeleteEventInProgress,
  };
  return showInfo(texts.errorDeleteEvent, reasons[getErrorResponseData(failure)?.code ?? 0]);
};

/** Deletes an appointment. Both the calendar and the open appointment use this, so there may be no screen to close. */
export const remove: Epic = (actions, { getState, dispatch }, services) =>
  actions.pipe(
    ofType(removeAppointment),
    mergeMap(({ payload }) => {
      const { id } = payload;
      const state = getState();
      const removed = getApptById(state, id);
      const category = removed && getEventCategory(removed);
      const close = () => closeScreenOf(id, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services);
      const restored = restoreCalendarItem({ id, type: CalendarItemType.Appointment });
      const isThere = rememberScreen(services);
      const removed$ = whileAsking(
        id,
        services.appointmentsService.removeAppointment$(payload).pipe(
          keepShown(removeCalendarItem(id, CalendarItemType.Appointment)),
          map(({ deletedIDs }): Action[] => {
            services.InfoBlock.showCanceledBlock();
            // Ask for the reason only if the user hasn't opened another screen meanwhile.
            const isAsked = category === EVENT_CATEGORY.EXTERNAL_BOOKING && isThere();
            return [
              ...close(),
              ...showCancelled(deletedIDs, true),
              ...refreshOffering(state, category, services),
              ...(isAsked ? [openAppointmentCancelReason()] : []),
              refreshCalendar(),
            ];
          }),
        ),
        (failure) => {
          const question = questionOf(failure);
          const asked = ask(
            question,
            (decisions) => dispatch(removeAppointment({ ...payload, ...decisions })),
            () => dispatch(restored),
          );
          if (!asked) return [...close(), restored, refreshCalendar(), explainRemoval(failure)];
          const isOutdated = question && ('known' in question || 'movedTo' in question);
          const named = removed && !isThere() ? addSubjectToQuestion(nameAppointment(removed), asked) : asked;
          return isOutdated ? [refreshOpenAppointments(), refreshCalendar(), named] : [named];
        },
      );
      return isConnected().pipe(
        // The calendar may have removed the row already, so put it back if there is no connection.
        mergeMap((connected) => (connected ? removed$ : of(restored, showInfo('', strings.dialogs.errorNoConnection)))),
      );
    }),
  );

/** Shows which clients couldn't be booked, and lets the trainer send an offer to those without credits. */
export const handleAppointmentErrorCaseEpic: Epic = (actions, { getState, dispatch }) =>
  actions.pipe(
    ofType(handleAppointmentErrorCase),
    map(({ payload: { addUserErrors, successCount, cancelAction, initData, isSwitchClient } }) => {
      const { title, description } = buildAddAppointmentErrorMessage(addUserErrors, {
        successCount,
        isSwitchClient,
        isGroupAppointment: isGroupAppt(getState(), initData?.appointmentTypeID),
      });
      const isShort = ({ errorCode }: AddUserError) => errorCode === RefusalCode.noSessionCredit;
      const short = new Set(addUserErrors.filter(isShort).map(({ userID }) => userID));
      if (!short.size) return showInfo(title, description);
      const selectedClients = [...short].map((userID) => ({ userID }));
      // If the appointment exists, these clients are booked as soon as they get credits. Otherwise the trainer has to book
      // again.
      const isBookedThen = initData?.appointmentID !== undefined;
      return showPromt(title, isBookedThen ? description : `${description}\n\n${bookAgain}`, [
        {
          text: texts.sendOffer,
          onPress: () => dispatch(openSendOffer({ from: 'calendar', selectedClients, initData })),
        },
        { text: texts.cancel, style: 'cancel', onPress: () => cancelAction?.() },
      ]);
    }),
  );

export const saveEpics = combineEpics(add, addSeries, update, remove, handleAppointmentErrorCaseEpic);
