import { type ReactNode, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { getClickAction } from '@/feature/schedule/calendar/itemActions';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { isAppointment } from '@/feature/schedule/thingsToDo/appointments';
import { CalendarCardItem } from '@/feature/schedule/thingsToDo/components/CalendarCardItem';
import { useCalendarDataByDate } from '@/feature/schedule/thingsToDo/selectors';

type Props = {
  date: string;
  /** True if the card of the nutrition goal already shows the meals. */
  hideNutrition?: boolean;
  /** Shown between the day's appointments and the other items. */
  children?: ReactNode;
};

/** Lists the items of a day, with one card for each. */
export const SingleDayCalendar = ({ date, hideNutrition = false, children }: Props) => {
  const dispatch = useDispatch();
  const isBasicMember = useAppSelector(User.isBasicMember);
  const startPerformanceMetric = useStartPerformanceMetric();
  const items = useCalendarDataByDate(date);
  const [appointments, others] = useMemo(
    () => [
      items.filter(isAppointment),
      items.filter((item) => !isAppointment(item) && !(hideNutrition && item.type === CalendarItemType.Nutrition)),
    ],
    [hideNutrition, items],
  );

  const open = useCallback(
    ({ type, id }: CalendarItem) => {
      if (type === CalendarItemType.Nutrition) {
        startPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.singleDayCalendar.nutritionPress });
      }
      dispatch(getClickAction(type, String(id), date, true, isBasicMember));
    },
    [date, dispatch, isBasicMember, startPerformanceMetric],
  );
  // Ids are unique only within an item type, so the key needs both.
  const draw = (item: CalendarItem) => (
    <CalendarCardItem date={date} item={item} key={`${item.type} ${item.id}`} onPress={open} />
  );
  return (
    <View style={styles.cards}>
      {appointments.map(draw)}
      {children}
      {others.map(draw)}
    </View>
  );
};

const styles = StyleSheet.create({ cards: { gap: 8 } });
