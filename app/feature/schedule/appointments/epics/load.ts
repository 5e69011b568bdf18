import { groupBy, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { appt, fetchAppointment } from '@/feature/schedule/appointments/actions';
import { buildRespErrorMessage, showProgress } from '@/feature/schedule/appointments/epics/answers';
import { isVideoCall } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { CreditType } from '@/feature/training/workoutVideo/types';

/** The appointment as the server has it. Of a video call it also says whether the business can pay for one of its length. */
export const loadAppointment$ = (
  id: number,
  { appointmentsService, billingService }: Pick<Services, 'appointmentsService' | 'billingService'>,
): Observable<Appointment> =>
  appointmentsService.getAppointment$(id).pipe(
    mergeMap((appointment) => {
      if (!isVideoCall(appointment)) return of(appointment);
      const length = dayjs(appointment.endDate).diff(appointment.startDate, 'minute');
      return billingService
        .checkCredit$(CreditType.VideoCall, length)
        .pipe(map(({ data }) => ({ ...appointment, notEnoughCredit: data.avaliable === false })));
    }),
  );

/** Of two answers for the same appointment the newer one counts. */
const fetchAppointmentEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(fetchAppointment),
    groupBy(({ payload }) => payload.id),
    mergeMap((ofOne) =>
      ofOne.pipe(
        switchMap(({ payload: { id } }) => {
          if (!id) return [];
          return loadAppointment$(id, services).pipe(
            mergeMap((appointment): Action[] => {
              const { DIALOG_APPT_OPEN, APPT_VIEW } = services.QlUsage.EVENT_ACTION;
              const about = {
                ext: appointment.appointmentType?.name ?? '',
                maxClient: appointment.appointmentType?.numberOfAttendees ?? 0,
                videoCall: isVideoCall(appointment),
              };
              return [
                qlUsageThrowEvent(DIALOG_APPT_OPEN, about),
                qlUsageThrowEvent(APPT_VIEW, about),
                appt(appointment),
              ];
            }),
            answerFailure((failure): Action[] => {
              // There is nothing to show, and nothing that could be said of it.
              if (getErrorResponseData(failure)?.code === RefusalCode.noAppointment) return [];
              return [
                buildRespErrorMessage(failure, strings.appt.errorUnableToOpen),
                ...closeScreenOf(id, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services),
                refreshCalendar(),
              ];
            }),
            showProgress(),
          );
        }),
      ),
    ),
  );

export const loadEpics = combineEpics(fetchAppointmentEpic);
