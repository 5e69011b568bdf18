import { concat, defaultIfEmpty, map, mergeMap, type Observable, of } from 'rxjs';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { appt, setAppointmentScreenEditMode, toggleIndicatorAction } from '@/feature/schedule/appointments/actions';
import { videoCallUnavailableError } from '@/feature/schedule/appointments/epics/answers';
import { loadAppointment$ } from '@/feature/schedule/appointments/epics/load';
import { keyOf, type SavedEdit, showEdited } from '@/feature/schedule/appointments/epics/showChange';
import { type Appointment, EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';
import { refreshCalendar, showItemChange } from '@/feature/schedule/calendar/actions';
import { fetchAllCarouselClassOffering, fetchSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { showClassOffering } from '@/feature/schedule/classOffering/selectors';

/**
 * Shows the appointment's loading indicator until the response arrives. Hides it before the actions that follow, because they
 * may start the next request.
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
      // If a newer change replaces this one, there is no response. The newer change shows its own result, so only hide the
      // indicator.
      defaultIfEmpty<Action, Action>(end),
    ),
  );
};

/** Returns the message to show if the appointment is a video call, but the business hasn't enabled video calls. */
export const refuseVideoCall = (
  state: RootState,
  actionInfo: Appointment['actionInfo'],
  { Group, User }: Services,
): Action[] | undefined =>
  actionInfo?.isVideoCall && !Group.isVideoCoachingEnabled(state)
    ? [refreshCalendar(), videoCallUnavailableError(User.hasPrivilegeOwner(state, true))]
    : undefined;

/** Reloads an appointment that was just saved. If the reload fails, shows the stored appointment with the trainer's changes. */
export const showSaved$ = (
  id: number,
  saved: SavedEdit,
  getState: () => RootState,
  services: Services,
): Observable<Action[]> =>
  loadAppointment$(id, services).pipe(
    map((appointment): Action[] => [
      appt(appointment),
      showItemChange(keyOf(id), appointment),
      setAppointmentScreenEditMode(id, false),
      refreshCalendar(),
    ]),
    // If the reload fails, still close the form, because the appointment was saved.
    answerFailure((): Action[][] => [
      [...showEdited(id, saved, getState()), setAppointmentScreenEditMode(id, false), refreshCalendar()],
    ]),
  );

/** Reloads the list of classes if a trainer changes a class while a client is selected. */
export const refreshOffering = (state: RootState, category: EventCategory | undefined, { User }: Services): Action[] =>
  category === EVENT_CATEGORY.CLASS && User.isSwitchIntoSession(state) && showClassOffering(state)
    ? [fetchSeeAllClassOffering(), fetchAllCarouselClassOffering()]
    : [];
