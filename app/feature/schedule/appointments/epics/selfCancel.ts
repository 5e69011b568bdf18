import { mergeMap } from 'rxjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, ifConnected } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { fetchAppointment, selfCancelAppointment } from '@/feature/schedule/appointments/actions';
import { buildRespErrorMessage, showProgress } from '@/feature/schedule/appointments/epics/answers';
import { showCancelled } from '@/feature/schedule/appointments/epics/showChange';
import { isClassEventCategory } from '@/feature/schedule/appointments/rules';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { fetchAllCarouselClassOffering } from '@/feature/schedule/classOffering/actions';
import { showClassOffering } from '@/feature/schedule/classOffering/selectors';

const { cancelRequestSent, errorDeleteEvent } = strings.appt;

export const closeAppointment = (id: number, services: Services) =>
  closeScreenOf(id, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services);

/**
 * Cancels a client's appointment. After the deadline, the server only sends a request to the business, and the appointment
 * stays until the business cancels it.
 */
const selfCancelAppointmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(selfCancelAppointment),
    mergeMap(({ payload: { id, cancelReason, seenUtc } }) => {
      const state = getState();
      const cancelled = getApptById(state, id);
      const isOffered = cancelled && isClassEventCategory(cancelled) && showClassOffering(state);
      return services.appointmentsService.selfCancel$(id, cancelReason, seenUtc ?? cancelled?.startDateUtc).pipe(
        mergeMap(({ isCancelled }): Action[] => {
          if (!isCancelled)
            return [inPlace(fetchAppointment(id)), ...closeAppointment(id, services), showInfo(cancelRequestSent)];
          services.InfoBlock.showCanceledBlock();
          return [
            ...closeAppointment(id, services),
            ...showCancelled([id]),
            ...(isOffered ? [fetchAllCarouselClassOffering()] : []),
            fetchCreditList(),
            refreshCalendar(),
          ];
        }),
        answerFailure((failure): Action[] => [buildRespErrorMessage(failure, errorDeleteEvent), refreshCalendar()]),
        showProgress(id),
        ifConnected,
      );
    }),
  );

/** Epics for clients who cancel. Bookings of a club's classes are cancelled by the epics for classes. */
export const selfCancelEpics = selfCancelAppointmentEpic;
