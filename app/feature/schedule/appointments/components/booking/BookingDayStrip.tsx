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

/** Selects the first day for which free times are shown. The offered appointment types don't depend on the day. */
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
