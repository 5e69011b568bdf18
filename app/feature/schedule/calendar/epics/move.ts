import { mergeMap, type Observable } from 'rxjs';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showPromt } from '@/core/requests/actions';
import { catchFailure, NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { calendarForceUpdate, calendarMove, moveItem as moveItemAction } from '@/feature/schedule/calendar/actions';
import { isItem } from '@/feature/schedule/calendar/days';
import { getMoveAction } from '@/feature/schedule/calendar/itemActions';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

export const moveItem: Epic = (actions, { getState, dispatch }, { calendarService, QlUsage, User }) =>
  actions.pipe(
    ofType(moveItemAction),
    mergeMap(({ payload: item }): Observable<Action> | Action[] => {
      const { type, date, newDate } = item;
      if (date === newDate) return [];
      const action = getMoveAction(item);
      if (action.type === NO_OP.type) return [action, calendarForceUpdate()];
      const move = [calendarMove(item), action, qlUsageThrowEvent(QlUsage.EVENT_ACTION.CALENDAR_REORDER)];
      const place = kindOf(type)?.onceADay;
      if (!place) return move;

      const { dialogTitle, buildDialogMessage, errorCantMove } = strings.moveItem;
      const ask = (existing: CalendarItem) => {
        const isDone = existing.status === 'tracked' || existing.type === CalendarItemType.Photo;
        const message = buildDialogMessage(type, getFormattedDate(newDate, 'DD MMM YYYY'), isDone);
        return showPromt(dialogTitle, message, [
          { text: strings.dialogs.cancel, style: 'cancel', onPress: () => dispatch(calendarForceUpdate()) },
          {
            text: strings.dialogs.replace,
            onPress: () => dispatch(getMoveAction(item, existing)),
          },
        ]);
      };
      return calendarService.getDay$(User.getClientContext(getState()), newDate).pipe(
        mergeMap((day): Action[] => {
          // Look for another item of the same kind on the new day. Ignore the moved item itself: it may already be
          // there, because another user moved it or an earlier response got lost.
          const isSame = isItem(item.id, type);
          const existing = day?.items.find((one) => kindOf(one.type)?.onceADay === place && !isSame(one));
          return existing ? [ask(existing)] : move;
        }),
        catchFailure<Action>(calendarForceUpdate(), showPromt(errorCantMove)),
        // Cancel the move if another client is selected before it starts. Otherwise it would apply to the wrong
        // client.
        untilUserSwitched(actions),
      );
    }),
  );
