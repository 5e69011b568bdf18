import { memo, useMemo } from 'react';
import { icons } from '@/common/theme/icons';
import * as Units from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { appointmentTextBuilders } from '@/feature/schedule/appointments/calendarRow';
import { calendarTextBuilder } from '@/feature/schedule/calendar/rows/texts';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import { isAppointment } from '@/feature/schedule/thingsToDo/appointments';
import { CalendarCard } from '@/feature/schedule/thingsToDo/components/CalendarCard';
import { selectColor } from '@/feature/schedule/thingsToDo/selectColor';
import { useCalendarItemSwipeableConfig } from '@/feature/schedule/thingsToDo/useCalendarItemSwipeableConfig';

type Props = { item: CalendarItem; date: string; onPress: (item: CalendarItem) => void };

/** The card of a calendar item. */
export const CalendarCardItem = memo(({ item, date, onPress }: Props) => {
  const units = useAppSelector(Units.units);
  const { primary, secondary } = selectColor(item.type);
  const isBooked = isAppointment(item);
  const subtitle = useMemo(
    () =>
      isAppointment(item)
        ? appointmentTextBuilders.subtitle(item.detail)
        : calendarTextBuilder.subtitle(item, units).filter(Boolean),
    [item, units],
  );
  return (
    <CalendarCard
      colorPrimary={primary}
      colorSecondary={secondary}
      label={calendarTextBuilder.label(item)}
      onPress={() => onPress(item)}
      statusIcon={isBooked ? icons.qmCalendar : undefined}
      subtitle={subtitle}
      swipeable
      swipeableConfig={useCalendarItemSwipeableConfig(item, date)}
      title={isBooked ? appointmentTextBuilders.title(item) : calendarTextBuilder.title(item)}
      tracked={item.status !== 'scheduled'}
    />
  );
});
