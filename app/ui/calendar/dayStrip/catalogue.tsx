/*
 * Provides two live samples: the strip of days, and the calendar dialog opened from a link. Each
 * sample plays the parent's part, holding the selected day in state and passing it back in, so a
 * selection shows at once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { DatePickerModal } from '@/ui/calendar/dayStrip/DatePickerModal';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const DayStrip = () => {
  const [date, setDate] = useState(() => new Date());
  return <DotMarkCalendar onSelectDate={setDate} selectedCalendarDate={date} />;
};

const inDays = (count: number) => getAPIFormattedDate(dayjs().add(count, 'day'));

const Calendar = () => {
  const [isOpen, setOpen] = useState(false);
  // Starts at tomorrow. After a press on the day three days ahead, that day moves from the
  // highlighted days to the selected one.
  const [day, setDay] = useState(inDays(1));
  const close = () => setOpen(false);
  return (
    <View style={styles.row}>
      <LinkButton onPress={() => setOpen(true)} text={`Free slots: ${day}`} />
      <DatePickerModal
        dates={[day]}
        markedDates={[2, 3, 5].map(inDays)}
        maxDate={dayjs().add(30, 'day').toDate()}
        onClose={close}
        selectedDates={({ dateString }) => {
          // The dialog doesn't hide itself after a press, so the sample stores the day and then
          // closes it.
          setDay(dateString);
          close();
        }}
        visible={isOpen}
      />
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [
  { title: 'Day strip', Component: DayStrip },
  { title: 'A calendar with days that stand out', Component: Calendar },
];
