import { concat, defaultIfEmpty, map, mergeMap, type Observable, of } from 'rxjs';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import {
  appt,
  fetchAppointment,
  setAppointmentScreenEditMode,
  toggleIndicatorAction,
} from '@/feature/schedule/appointments/actions';
import { videoCallUnavailableError } from '@/feature/schedule/appointments/epics/answers';
import { loadAppointment$ } from '@/feature/schedule/appointments/epics/load';
import { type Appointment, EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { fetchAllCarouselClassOffering, fetchSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { showClassOffering } from '@/feature/schedule/classOffering/selectors';

/**
 * Has the appointment show that a request is under way. That ends before what follows from the answer, which may be the
 * next request.
 */
export const whileAsking = (
  id: number,
  answers: Observable<Action[]>,
  fail: (failure: unknown) => Action[],
): Observable<Action> => {
  const end = toggleIndicatorAction(false, id);
  return concat(
    of<Action>(toggleIndicatorAction(true, id)),
    answers.pipe(
      mergeMap((next) => [end, ...next]),
      answerFailure((failure) => [end, ...fail(failure)]),
      // Another wish tells.
      defaultIfEmpty<Action, Action>(end),
    ),
  );
};

/** What there is to say instead, when the business has no video calls. */
export const refuseVideoCall = (
  state: RootState,
  actionInfo: Appointment['actionInfo'],
  { Group, User }: Services,
): Action[] | undefined =>
  actionInfo?.isVideoCall && !Group.isVideoCoachingEnabled(state)
    ? [refreshCalendar(), videoCallUnavailableError(User.hasPrivilegeOwner(state, true))]
    : undefined;

/** Shows the appointment as it has been saved. */
export const showSaved$ = (id: number, services: Services): Observable<Action[]> =>
  loadAppointment$(id, services).pipe(
    map((appointment): Action[] => [appt(appointment), setAppointmentScreenEditMode(id, false), refreshCalendar()]),
    // It is saved all the same.
    answerFailure((): Action[][] => [
      [setAppointmentScreenEditMode(id, false), refreshCalendar(), fetchAppointment(id)],
    ]),
  );

/** In a client's session the classes on offer follow what the trainer changes. */
export const refreshOffering = (state: RootState, category: EventCategory | undefined, { User }: Services): Action[] =>
  category === EVENT_CATEGORY.CLASS && User.isSwitchIntoSession(state) && showClassOffering(state)
    ? [fetchSeeAllClassOffering(), fetchAllCarouselClassOffering()]
    : [];
