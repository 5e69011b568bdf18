import { mergeMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getReason, ifConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { xolSelfCancelAppointment } from '@/feature/schedule/appointments/actions';
import { showProgress } from '@/feature/schedule/appointments/epics/answers';
import { closeAppointment } from '@/feature/schedule/appointments/epics/selfCancel';
import { showCancelled } from '@/feature/schedule/appointments/epics/showChange';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { appointmentTexts, dialogs } = strings;

/** Cancels a member's booking at the club. */
export const xolSelfCancelAppointmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(xolSelfCancelAppointment),
    mergeMap(({ payload: { externalApplicationID, appointmentID, seenUtc } }) => {
      const seen = seenUtc ?? getApptById(getState(), appointmentID)?.startDateUtc;
      return services.appointmentsService.xolSelfCancel$(externalApplicationID, appointmentID, seen).pipe(
        mergeMap((): Action[] => {
          services.InfoBlock.showCanceledBlock();
          return [...closeAppointment(appointmentID, services), ...showCancelled([appointmentID]), refreshCalendar()];
        }),
        answerFailure((failure): Action[] => [
          showInfo(appointmentTexts.bookNextAppointment.couldNotCancel, getReason(failure, dialogs.errorTryAgain)),
          refreshCalendar(),
        ]),
        showProgress(appointmentID),
        ifConnected,
      );
    }),
  );
