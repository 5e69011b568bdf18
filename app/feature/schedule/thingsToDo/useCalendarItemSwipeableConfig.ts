import { useMemo } from 'react';
import { shallowEqual, useDispatch } from 'react-redux';
import { dayjs } from '@/common/dates/dayjs';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { completeCalendarItem, removeCalendarItemWithDaily } from '@/feature/schedule/calendar/actions';
import { selectRights } from '@/feature/schedule/calendar/rights';
import { getCompleteOptions } from '@/feature/schedule/calendar/rows/builder';
import { getDeleteOptions } from '@/feature/schedule/calendar/rows/deleteOptions';
import { type CalendarItem, CalendarItemSources } from '@/feature/schedule/calendar/types';

type SwipeOption = { visible: boolean; disabled: boolean; onPress: () => void };
export type SwipeableConfig = { delete: SwipeOption; complete: SwipeOption };

/** Returns the swipe actions for the card of an item, depending on the user's permissions. */
export const useCalendarItemSwipeableConfig = (item: CalendarItem, date: string): SwipeableConfig => {
  const dispatch = useDispatch();
  const rights = useAppSelector(selectRights, shallowEqual);
  // Updates at midnight, when the items of tomorrow can be completed.
  const today = useAppSelector(getToday);
  return useMemo(() => {
    const { id, type } = item;
    const { visible = true, disabled = false } = getDeleteOptions(item, rights);
    return {
      delete: {
        visible,
        disabled,
        onPress: () => dispatch(removeCalendarItemWithDaily(id, type, date, CalendarItemSources.CLIENT_THINGS_TODO)),
      },
      complete: {
        ...getCompleteOptions(item, date, dayjs(today).endOf('day')),
        onPress: () => dispatch(completeCalendarItem(id, type, date)),
      },
    };
  }, [date, dispatch, item, rights, today]);
};
