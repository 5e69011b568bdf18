import {
  catchError,
  concat,
  EMPTY,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  switchMap,
  throwError,
  toArray,
} from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  catchFailure,
  getErrorResponseData,
  getReason,
  ifConnected,
  isNotThere,
  startWithEndWith,
} from '@/core/requests/helpers';
import { isMaybeApplied, Superseded } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cancelCheckInClass,
  checkInIntoClass,
  fetchUnsyncedAttendants,
  markAppointmentAsAttended,
  toggleLoadingUnsyncedAttendants,
  unsyncedAttendants,
} from '@/feature/schedule/appointments/actions';
import { showProgress } from '@/feature/schedule/appointments/epics/answers';
import { showAttendance } from '@/feature/schedule/appointments/epics/showChange';
import { buildErrorResponseMessage } from '@/feature/schedule/appointments/rules';
import type { AttendeeID } from '@/feature/schedule/appointments/types';

const { appointmentTexts, dialogs, genericErrorMessages } = strings;
const { markAttendedErrorTitle, memberVerification } = appointmentTexts.xolPhysicalAttendance.errorMessages;

type Answer = { attendee: AttendeeID; failure?: unknown };
type Change = {
  appointmentID: number;
  attendees: AttendeeID[];
  /** True if the change checks the attendees in, false if it cancels their check-in. */
  checkedIn: boolean;
  ask: (attendee: AttendeeID) => Observable<unknown>;
  done: () => void;
  explain: (failure: unknown) => Action[];
};
/**
 * Sends one request for each attendee, because the server accepts only one at a time. Queues all requests at once, so that all
 * of them are sent even if the user signs out. If some requests fail, shows the first error, but still updates the other
 * attendees.
 */
const changeAttendance = (
  { appointmentID, attendees, checkedIn, ask, done, explain }: Change,
  { getState }: StoreHandle,
) =>
  merge(
    ...attendees.map((attendee) =>
      ask(attendee).pipe(
        map((): Answer => ({ attendee })),
        catchError((failure) => (failure instanceof Superseded ? EMPTY : of<Answer>({ attendee, failure }))),
      ),
    ),
  ).pipe(
    toArray(),
    mergeMap((answers): Observable<Action> => {
      const failed = answers.find(({ failure }) => failure);
      if (answers.length && !failed) done();
      // Reload the appointment if a request has succeeded or may have succeeded, or if the server doesn't know an attendee any
      // more.
      const isOld = answers.some(({ failure }) => !failure || isMaybeApplied(failure) || isNotThere(failure));
      const changed = answers.filter(({ failure }) => !failure).map(({ attendee }) => attendee);
      return concat(
        isOld ? showAttendance(appointmentID, changed, checkedIn, getState()) : EMPTY,
        failed ? throwError(() => failed.failure) : EMPTY,
      );
    }),
    answerFailure(explain),
    showProgress(appointmentID),
    ifConnected,
  );

const explainMark = (failure: unknown) => {
  const { code, message } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.clubVerificationDisabled) return [showInfo(markAttendedErrorTitle, memberVerification)];
  return [message ? showInfo(message) : showInfo(markAttendedErrorTitle, genericErrorMessages.contactClub)];
};

const markAppointmentAsAttendedEpic: Epic = (actions, store, { appointmentsService, InfoBlock }) =>
  actions.pipe(
    ofType(markAppointmentAsAttended),
    mergeMap(({ payload: { attendees, eventID } }) =>
      changeAttendance(
        {
          appointmentID: eventID,
          attendees,
          checkedIn: true,
          ask: (attendee) => appointmentsService.markAppointmentAsAttended$(attendee, eventID),
          done: InfoBlock.showAttendedBlock,
          explain: explainMark,
        },
        store,
      ),
    ),
  );

const checkInIntoClassEpic: Epic = (actions, store, { appointmentsService, InfoBlock, User }) =>
  actions.pipe(
    ofType(checkInIntoClass),
    mergeMap(({ payload: { appointmentID } }) => {
      const userID = User.id(store.getState());
      return changeAttendance(
        {
          appointmentID,
          attendees: [{ userID }],
          checkedIn: true,
          ask: () => appointmentsService.checkInIntoClass$({ appointmentID, userID }),
          done: InfoBlock.showDoneBlock,
          explain: () => [],
        },
        store,
      );
    }),
  );

const cancelCheckInClassEpic: Epic = (actions, store, { appointmentsService, InfoBlock, User }) =>
  actions.pipe(
    ofType(cancelCheckInClass),
    mergeMap(({ payload: { appointmentID, attendees } }) =>
      changeAttendance(
        {
          appointmentID,
          attendees: attendees ?? [{ userID: User.id(store.getState()) }],
          checkedIn: false,
          ask: (attendee) => appointmentsService.cancelCheckInClass$({ ...attendee, appointmentID }),
          done: InfoBlock.showDoneBlock,
          explain: (failure) => {
            const { code } = getErrorResponseData(failure) ?? {};
            const reason = buildErrorResponseMessage(code) ?? (attendees && getReason(failure, dialogs.errorTryAgain));
            return reason ? [showInfo(dialogs.error, reason)] : [];
          },
        },
        store,
      ),
    ),
  );

/**
 * Loads the attendees of a class who have no account in the app. First clears the stored ones, because they belong to
 * the class that was open before.
 */
const getUnsyncedAttendantsEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(fetchUnsyncedAttendants),
    switchMap(({ payload: { id } }) =>
      appointmentsService
        .getUnsyncedAttendants$(id)
        .pipe(
          map(unsyncedAttendants),
          catchFailure(),
          startWithEndWith<Action>(unsyncedAttendants([])),
          startWithEndWith<Action>(toggleLoadingUnsyncedAttendants(true), toggleLoadingUnsyncedAttendants(false)),
        ),
    ),
  );

export const attendanceEpics = combineEpics(
  markAppointmentAsAttendedEpic,
  checkInIntoClassEpic,
  cancelCheckInClassEpic,
  getUnsyncedAttendantsEpic,
);
