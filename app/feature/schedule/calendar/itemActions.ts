import { dayjs } from '@/common/dates/dayjs';
import { NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { menuOpen } from '@/feature/schedule/addMenu/actions';
import { openBasicMemberAppointment } from '@/feature/schedule/appointments/actions';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import {
  ANY_WORKOUT,
  type CalendarItem,
  type CalendarItemSource,
  CalendarItemSources,
  CalendarItemType,
  type MoveItem,
} from '@/feature/schedule/calendar/types';

const { CLIENT_CALENDAR, CLIENT_THINGS_TODO } = CalendarItemSources;
const HEADER = 'header';

/** Converts the id of a day's header into the date. */
const dayOf = (headerId: string) => dayjs(headerId, 'YYYYMMDD').format('YYYY-MM-DD');

/** Returns the action for a press on an item of the calendar or the home screen. */
export const getClickAction = (
  type: string,
  id: string,
  date: string,
  isThingToDo: boolean,
  isBasicMember: boolean,
): Action => {
  const nothing = (message: string) => ({ ...NO_OP, meta: { type, id, date, message } });
  if (type === HEADER) return isBasicMember ? openBasicMemberAppointment(dayOf(id)) : menuOpen([dayOf(id)]);
  if (isBasicMember && type !== CalendarItemType.Appointment) {
    return nothing('Basic member can only open appointments');
  }
  const item = { type: type as CalendarItemType, id, date };
  const from = isThingToDo ? CLIENT_THINGS_TODO : CLIENT_CALENDAR;
  return kindOf(type)?.open(item, from) ?? nothing(`No click handler for ${type} in calendar`);
};

/** Returns the action that marks an item as done. If the user has to enter results first, the action opens the item. */
export const getCompleteAction = (type: string, id: number | string, date: string): Action =>
  kindOf(type)?.complete?.({ type: type as CalendarItemType, id, date }) ??
  getClickAction(type, String(id), date, false, false);

/** Returns the action that deletes an item of this type, for example a workout. */
export const getDeleteAction = (
  type: string,
  id: number | string,
  date: string,
  state: RootState,
  removeFrom: CalendarItemSource,
): Action =>
  kindOf(type)?.remove?.({ type: type as CalendarItemType, id, date }, removeFrom, state) ?? {
    ...NO_OP,
    meta: { type, id, date, message: `No delete handler for ${type} in calendar` },
  };

/**
 * Returns the action that moves an item of this type to another day. `existingItem` is the item on that day that the moved item
 * replaces.
 */
export const getMoveAction = (item: MoveItem, existingItem?: CalendarItem): Action => {
  const type = item.type === ANY_WORKOUT ? CalendarItemType.WorkoutRegular : item.type;
  return kindOf(type)?.move?.(item, existingItem) ?? { ...NO_OP, meta: { message: "Didn't trigger move", item } };
};
