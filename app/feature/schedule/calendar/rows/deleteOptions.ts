import type { RootState } from '@/core/store/state';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { selectRights } from '@/feature/schedule/calendar/rights';
import type { CalendarRow, ItemRights, RowOption } from '@/feature/schedule/calendar/rows/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

/** Tells whether a row shows the delete button, and whether it is disabled for this user. */
export const getDeleteOptions = (item: Omit<CalendarItem, 'id'>, rights: ItemRights): RowOption => {
  const kind = kindOf(item.type);
  if (!kind?.remove) return { visible: false };
  return kind.getDeleteOptions?.(item, rights) ?? { disabled: false };
};

/** Adds the delete option to a row. */
export const prepareDeleteOptions =
  (rights: ItemRights) =>
  (row: CalendarRow): CalendarRow =>
    row.type === 'header' ? row : { ...row, deleteOptions: getDeleteOptions(row, rights) };

/** Tells whether the user may delete the item. */
export const deletePermission = (state: RootState, item: Omit<CalendarItem, 'id'>) =>
  !getDeleteOptions(item, selectRights(state)).disabled;
