import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { useAppSelector } from '@/core/store/select';
import { setAppointmentSelfBookDate } from '@/feature/schedule/appointments/actions';
import { getAppointmentSelfBookDate } from '@/feature/schedule/appointments/selectors';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { column } from '@/ui/screen/screenSize';

/**
 * Selects the day for which the next screen shows free times. The appointment types on this screen are the same for every day.
 */
export const BookingDayStrip = () => {
  const dispatch = useDispatch();
  const date = useAppSelector(getAppointmentSelfBookDate);
  const pick = useCallback(
    (picked: Date) => dispatch(setAppointmentSelfBookDate({ date: getAPIFormattedDate(picked) })),
    [dispatch],
  );
  return (
    <View style={styles.days}>
      <DotMarkCalendar onSelectDate={pick} selectedCalendarDate={dayjs(date).toDate()} />
    </View>
  );
};

const styles = StyleSheet.create({ days: { ...column, paddingVertical: 16 } });
