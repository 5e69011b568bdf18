import { mergeMap } from 'rxjs';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { removeAppointment, removeAppt, showRefundDialog } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar, restoreCalendarItem } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const texts = strings.appt;

const explain = (failure: unknown) => {
  const reasons: Record<number, string> = {
    403: texts.errorDeleteEventPermission,
    [RefusalCode.appointmentInProgress]: texts.errorDeleteEventInProgress,
  };
  return showInfo(texts.errorDeleteEvent, reasons[getErrorResponseData(failure)?.code ?? 0]);
};

export const remove: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(removeAppointment),
    mergeMap(({ payload: { id, deleteAction, restoreSessionCredits } }) =>
      appointmentsService.removeAppointment$(Number(id), deleteAction, restoreSessionCredits).pipe(
        mergeMap(({ deletedIDs }): Action[] => [removeAppt(deletedIDs), refreshCalendar()]),
        answerFailure((failure) => [
          restoreCalendarItem({ id, type: CalendarItemType.Appointment }),
          refreshCalendar(),
          explain(failure),
        ]),
      ),
    ),
  );

export const showRefundDialogEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(showRefundDialog),
    mergeMap(({ payload }): Action[] => {
      if (payload.actionType !== 'remove') return [];
      const { apptInfo, deleteAction } = payload;
      const category = apptInfo.appointmentType?.eventCategory ?? EVENT_CATEGORY.APPOINTMENT;
      const removeWith = (restoreSessionCredits: boolean) => () =>
        dispatch(removeAppointment({ id: apptInfo.id, deleteAction, restoreSessionCredits }));
      return [
        showPromt(texts.refundTitle[category], texts.refundDescription[category], [
          { text: texts.refund, style: 'cancel', onPress: removeWith(true) },
          { text: texts.doNotRefund, onPress: removeWith(false) },
        ]),
      ];
    }),
  );

export const saveEpics = combineEpics(remove, showRefundDialogEpic);
