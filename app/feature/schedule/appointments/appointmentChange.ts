import { forkJoin, map, of } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import type { Result, Rewrite } from '@/core/server/types';
import { AvailabilityService } from '@/feature/schedule/appointments/availabilityService';
import type { Editable } from '@/feature/schedule/appointments/editable';
import { appointmentPaths as paths } from '@/feature/schedule/appointments/paths';
import { getQuestion } from '@/feature/schedule/appointments/questions';
import { hasTimeConflict, isClassEventCategory, isXolAppointment } from '@/feature/schedule/appointments/rules';
import type { AddUserError, Appointment, AppointmentAttendee, Decisions } from '@/feature/schedule/appointments/types';

export type ChangeAnswer = { code: number; addUserErrors?: AddUserError[] };

/**
 * Two users can change the list of attendees at the same time. When their changes are merged, the `userID` identifies an
 * attendee.
 */
export const keys = { attendents: 'userID' };
/** A change that a trainer wants to make to an appointment. */
export type WantedChange = {
  id: number;
  rewrite: Rewrite<Editable>;
  /**
   * Tells whether another user has moved the appointment to this start, and the trainer doesn't know it yet. The trainer then
   * has to confirm it.
   */
  isUnseenStart: (startDate: string) => boolean;
  decisions: Decisions;
  /** The new day. Set only if the trainer moves the appointment and changes nothing else. */
  day?: string;
  /** The new attendees, if the trainer has changed them. */
  wanted?: AppointmentAttendee[];
  calendarOf?: number;
};
export const toErrors = ({ data: { addUserErrors = [] } }: Result<ChangeAnswer>) => addUserErrors;

/**
 * Builds the body of the request. It contains all attendees, also if the trainer hasn't changed them, because the server removes those
 * who are missing in the list.
 */
export const toBody = (
  { id, wanted, decisions }: WantedChange,
  { length, appointment, ...fields }: Editable,
  dryRun = false,
) => ({
  ...fields,
  id,
  startDate: convertToUtc(fields.startDate),
  endDate: convertToUtc(dayjs(fields.startDate).add(length, 'minute')),
  attendents: (wanted ?? appointment?.attendents) && fields.attendents,
  restoreSessionCredits: decisions.restoreSessionCredits ?? false,
  dryRun,
});

/** Tells whether the response lacks the list of attendees, although the appointment may have some. */
const lacksAttendees = ({ rewrite: { edit } }: WantedChange, appointment: Appointment) => {
  const { attendents, attendentsCount } = appointment;
  if (attendents) return false;
  // A club's appointment can have attendees who are only in the count.
  if (attendentsCount !== undefined) return attendentsCount > 0 && !isXolAppointment(appointment);
  return typeof edit === 'object' && Boolean(edit.seen.attendents?.length);
};

/**
 * Finds the question that the trainer has to answer before the appointment is saved. `merged` contains the changes of the
 * trainer and of other users.
 */
export const findQuestion$ = (
  change: WantedChange,
  appointment: Appointment,
  merged: Editable,
  own: RequestService,
) => {
  const { wanted, calendarOf, decisions } = change;
  // Without the list, saving would remove all attendees.
  if (lacksAttendees(change, appointment)) throw new Error('The answer lacks the attendees');
  const isBusy$ =
    appointment.userID === calendarOf && !decisions.isOverbooked
      ? new AvailabilityService(own).isOverbooked$(appointment, merged.startDate)
      : of(false);
  const errors$ =
    decisions.keptOut && isClassEventCategory(appointment)
      ? own
          .read$<ChangeAnswer>({ url: paths.update, body: toBody(change, merged, true) })
          .pipe(onlyAccepted, map(toErrors))
      : of([]);
  return forkJoin([isBusy$, errors$]).pipe(
    map(([isBusy, errors]) => {
      const clashing = errors.filter(hasTimeConflict).map(({ userID }) => userID);
      return getQuestion({ ...decisions, appointment, wanted, attendents: merged.attendents, isBusy, clashing });
    }),
  );
};
