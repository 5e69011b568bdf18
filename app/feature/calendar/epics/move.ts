import { mergeMap, type Observable } from 'rxjs';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { showPromt } from '@/core/requests/actions';
import { catchFailure, NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { moveAppointment } from '@/feature/appointments/actions';
import { moveBodyStats } from '@/feature/bodyStats/actions';
import { calendarForceUpdate, calendarMove, moveItem as moveItemAction } from '@/feature/calendar/actions';
import { type CalendarItem, CalendarItemType, type MoveItem } from '@/feature/calendar/types';
import { moveCardio } from '@/feature/cardio/actions';
import { moveCustomFormDailyItem } from '@/feature/customForm/actions';
import { moveFMS } from '@/feature/fms/actions';
import { movePhoto } from '@/feature/photos/actions';
import { moveDailyWorkout } from '@/feature/workoutTracker/actions';

/** Asks the feature that the item belongs to for the move. Nobody moves what is bound to its day, like a habit. */
export const getAction = (item: MoveItem, existingItem?: CalendarItem): Action => {
  switch (item.type) {
    case CalendarItemType.Fms:
      return moveFMS(item);
    case CalendarItemType.WorkoutRegular:
    case CalendarItemType.WorkoutInterval:
    case CalendarItemType.WorkoutCircuit:
    case CalendarItemType.WorkoutVideo:
      return moveDailyWorkout(item);
    case CalendarItemType.BodyStat:
      return moveBodyStats(item);
    case CalendarItemType.Cardio:
      return moveCardio(item);
    case CalendarItemType.Photo:
    case CalendarItemType.ReminderPhoto:
      return movePhoto(item, existingItem);
    case CalendarItemType.Appointment:
      return moveAppointment(item);
    case CalendarItemType.CustomForm:
      return moveCustomFormDailyItem(item);
    default:
      return { ...NO_OP, meta: { message: "Didn't trigger move", item } };
  }
};

/** A day has one of each of these. Planned and taken photos are the same to it. */
const ONCE_A_DAY: Partial<Record<string, string>> = {
  [CalendarItemType.Fms]: 'fms',
  [CalendarItemType.BodyStat]: 'bodyStat',
  [CalendarItemType.Photo]: 'photo',
  [CalendarItemType.ReminderPhoto]: 'photo',
};

export const moveItem: Epic = (actions, { getState, dispatch }, { calendarService, QlUsage, User }) =>
  actions.pipe(
    ofType(moveItemAction),
    mergeMap(({ payload: item }): Observable<Action> | Action[] => {
      const { type, date, newDate } = item;
      if (date === newDate) return [];
      const action = getAction(item);
      if (action.type === NO_OP.type) return [action, calendarForceUpdate()];
      const move = [calendarMove(item), action, qlUsageThrowEvent(QlUsage.EVENT_ACTION.CALENDAR_REORDER)];
      const kind = ONCE_A_DAY[type];
      if (!kind) return move;

      const { dialogTitle, buildDialogMessage, errorCantMove } = strings.moveItem;
      const ask = (existing: CalendarItem) =>
        showPromt(dialogTitle, buildDialogMessage(type, getFormattedDate(newDate, 'DD MMM YYYY')), [
          { text: strings.dialogs.cancel, style: 'cancel', onPress: () => dispatch(calendarForceUpdate()) },
          {
            text: strings.dialogs.replace,
            onPress: () => dispatch(getAction({ ...item, replace: existing.id }, existing)),
          },
        ]);
      return calendarService.getDay$(User.id(getState()), newDate).pipe(
        mergeMap((day): Action[] => {
          const existing = day?.items.find((one) => ONCE_A_DAY[one.type] === kind);
          return existing ? [ask(existing)] : move;
        }),
        catchFailure<Action>(calendarForceUpdate(), showPromt(errorCantMove)),
      );
    }),
  );
