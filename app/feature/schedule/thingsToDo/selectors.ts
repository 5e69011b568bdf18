import { useMemo } from 'react';
import { createSelector } from 'reselect';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getTodoGoal } from '@/feature/progress/progressTiles/selectors';
import { basicMemberItemTypeBlackList, type CalendarItem } from '@/feature/schedule/calendar/types';

export const selectCalendarData = ({ calendar }: RootState) => calendar.data;

/** The day that the home shows. */
export const getShownDay = (state: RootState) => state.xolThingsTodo.day ?? getToday(state);

/** Basic members have no coach, and no nutrition goal. */
export const hasNutritionGoal = (state: RootState) => !User.isBasicMember(state) && getTodoGoal(state) !== null;

const NOTHING: CalendarItem[] = [];

/** What a day holds for the user in view, in the calendar's order. */
export const useCalendarDataByDate = (date: string) => {
  const items = useAppSelector((state) => selectCalendarData(state).find((day) => day.date === date)?.items) ?? NOTHING;
  const isBasicMember = useAppSelector(User.isBasicMember);
  return useMemo(
    () => (isBasicMember ? items.filter(({ type }) => !basicMemberItemTypeBlackList.includes(type)) : items),
    [isBasicMember, items],
  );
};

/** The days of the strip that hold anything. What the calendar has loaded is newer. */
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
