import { groupBy, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, isConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { moveAppointment } from '@/feature/schedule/appointments/actions';
import { moveToDay } from '@/feature/schedule/appointments/editable';
import { buildRespErrorMessage } from '@/feature/schedule/appointments/epics/answers';
import { ask, questionOf } from '@/feature/schedule/appointments/epics/ask';
import { refreshOffering, refuseVideoCall, showSaved$ } from '@/feature/schedule/appointments/epics/saving';
import { getCalendarSyncConnection } from '@/feature/schedule/appointments/selectors';
import { calendarMove, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { takeBackMove } from '@/feature/schedule/calendar/serverChange';
import { keepShown } from '@/feature/schedule/calendar/shownChanges';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const noConnection = `${strings.dialogs.errorMove}. ${strings.dialogs.errorNoConnection}`;

/**
 * Moves an appointment to another day. The calendar already shows it there. If the trainer has to decide about a side effect,
 * asks them first. A newer move of the same appointment replaces a pending one.
 */
export const moveEpics: Epic = (actions, { getState, dispatch }, services) => {
  const { appointmentsService, Calendar, InfoBlock, User } = services;
  const move = (
    { decisions = {}, ...item }: ReturnType<typeof moveAppointment>['payload'],
    from: Set<string>,
  ): Observable<Action> => {
    const state = getState();
    const row = Calendar.calendarItem(state.calendar, item.newDate, item.id, CalendarItemType.Appointment);
    const detail = row?.type === CalendarItemType.Appointment ? row.detail : undefined;
    const refusal = refuseVideoCall(state, { isVideoCall: detail?.isVideoCall }, services);
    if (refusal) return of(...takeBackMove(item), ...refusal);

    const id = Number(item.id);
    const calendarOf = getCalendarSyncConnection(state) ? User.id(state, true) : undefined;
    const days = { from: [...from], day: item.newDate };
    return appointmentsService.moveAppointment$(id, days, decisions, calendarOf).pipe(
      keepShown(calendarMove(item)),
      mergeMap((errors) => {
        from.clear();
        if (item.showInfoBlock) InfoBlock.showMovedBlock();
        return showSaved$(id, { edit: moveToDay(item.newDate), errors }, getState, services);
      }),
      mergeMap((shown) => [...shown, ...refreshOffering(state, detail?.eventCategory, services)]),
      answerFailure((failure): Action[] => {
        const takeBack = [...takeBackMove(item), refreshCalendar()];
        const asked = ask(
          questionOf(failure),
          (more) => dispatch(moveAppointment({ ...item, decisions: { ...decisions, ...more } })),
          () => {
            for (const action of takeBack) dispatch(action);
          },
        );
        return asked ? [asked] : [...takeBack, buildRespErrorMessage(failure, strings.appt.errorMove)];
      }),
    );
  };
  return actions.pipe(
    ofType(moveAppointment),
    groupBy(({ payload }) => Number(payload.id)),
    mergeMap((moves) => {
      // The previous days of the appointment. The server may still have it on one of these days, because the calendar
      // shows each move before the response.
      const from = new Set<string>();
      return moves.pipe(
        switchMap(({ payload }) => {
          from.add(payload.date);
          return isConnected().pipe(
            mergeMap((connected) =>
              connected ? move(payload, from) : of(...takeBackMove(payload), showInfo('', noConnection)),
            ),
          );
        }),
      );
    }),
  );
};
