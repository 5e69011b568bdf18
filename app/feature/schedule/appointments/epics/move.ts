import { mergeMap, type Observable } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { moveAppointment } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

/** An appointment keeps its time of day and its length. */
export const move: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveAppointment),
    mergeMap(({ payload }): Observable<Action> | Action[] => {
      const { appointmentsService, Calendar } = services;
      const { id, newDate } = payload;
      const item = Calendar.calendarItem(getState().calendar, newDate, id, CalendarItemType.Appointment);
      if (item?.type !== CalendarItemType.Appointment) return [refreshCalendar()];
      const { startDate, endDate } = item.detail;
      const start = dayjs(`${newDate} ${startDate.split(' ')[1]}`);
      const end = start.add(dayjs(endDate).diff(startDate, 'minute'), 'minute');
      const request = () =>
        appointmentsService.updateAppointment$({
          id: item.id,
          startDate: start.format(APIDateTimeFormat),
          endDate: end.format(APIDateTimeFormat),
        });
      return moveOnServer(payload, request, services, strings.appt.errorMove);
    }),
  );

export const moveEpics = combineEpics(move);
