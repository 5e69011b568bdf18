import { useMemo } from 'react';
import { createSelector } from 'reselect';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getTodoGoal } from '@/feature/progress/progressTiles/selectors';
import { basicMemberItemTypeBlackList, type CalendarItem } from '@/feature/schedule/calendar/types';

export const selectCalendarData = ({ calendar }: RootState) => calendar.data;

/** Returns the day that the home screen shows. */
export const getShownDay = (state: RootState) => state.xolThingsTodo.day ?? getToday(state);

/** Tells whether the client has a nutrition goal. Basic members have no coach and therefore no goal. */
export const hasNutritionGoal = (state: RootState) => !User.isBasicMember(state) && getTodoGoal(state) !== null;

const NOTHING: CalendarItem[] = [];

/** Returns the selected user's items of a day, in the calendar's order. */
export const useCalendarDataByDate = (date: string) => {
  const items = useAppSelector((state) => selectCalendarData(state).find((day) => day.date === date)?.items) ?? NOTHING;
  const isBasicMember = useAppSelector(User.isBasicMember);
  return useMemo(
    () => (isBasicMember ? items.filter(({ type }) => !basicMemberItemTypeBlackList.includes(type)) : items),
    [isBasicMember, items],
  );
};

/**
 * Returns the days that have items, so that the home screen's row of days can mark them. For days that the calendar has loaded,
 * uses the calendar, because its data is newer.
 */
export const getMarkedDates = createSelector(
  [
    selectCalendarData,
    ({ calendar }: RootState) => calendar.startDate,
    ({ calendar }: RootState) => calendar.endDate,
    ({ xolThingsTodo }: RootState) => xolThingsTodo.xolThingsTodoData,
    User.isBasicMember,
  ],
  (loaded, startDate, endDate, around, isBasicMember) => {
    const farther = around.filter(({ date }) => date < startDate || date > endDate);
    const isShown = ({ type }: CalendarItem) => !(isBasicMember && basicMemberItemTypeBlackList.includes(type));
    return new Set([...loaded, ...farther].filter(({ items }) => items.some(isShown)).map(({ date }) => date));
  },
);
