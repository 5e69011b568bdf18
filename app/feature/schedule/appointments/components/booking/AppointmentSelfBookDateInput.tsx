/*
 * Shows the day for which the client is booking and lets them change it in a calendar. The day is
 * kept in the store, where other parts of the booking can read it, and only whether the calendar
 * is open is local. A choice goes to the store and comes back through the selector as the new
 * text.
 */
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { dateFormatRedesign } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setAppointmentSelfBookDate } from '@/feature/schedule/appointments/actions';
import { AppointmentSelfBookListItem } from '@/feature/schedule/appointments/components/booking/AppointmentSelfBookListItem';
import { getAppointmentSelfBookDate } from '@/feature/schedule/appointments/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { DatePickerModal } from '@/ui/calendar/dayStrip/DatePickerModal';

type Props = {
  /** The loaded days that have free times. The calendar highlights them. */
  freeDates?: string[];
  /** How many days ahead clients can book. Missing if there is no limit. */
  maxDays?: number;
};

/** Shows the selected day. A press opens a calendar. */
export const AppointmentSelfBookDateInput = ({ freeDates, maxDays }: Props) => {
  const dispatch = useDispatch();
  const [isOpen, setOpen] = useState(false);
  const date = useAppSelector(getAppointmentSelfBookDate);
  const title = strings.appointmentStrings.bookNextAppointment.dateInputTitle;
  const text = dayjs(date).format(dateFormatRedesign);
  // The calendar starts at today and ends maxDays later: on 10 May, a value of 14 allows days up
  // to 24 May. The test is for undefined, so 0 still counts as a limit and leaves only today.
  return (
    <AppointmentSelfBookListItem icon={icons.falCalendar} title={title}>
      <LinkButton
        accessibilityLabel={`${title}: ${text}`}
        onPress={() => setOpen(true)}
        text={text}
        textStyle={style}
      />
      <DatePickerModal
        dates={[date]}
        markedDates={freeDates}
        maxDate={maxDays === undefined ? undefined : dayjs().add(maxDays, 'day').toDate()}
        minDate={new Date()}
        onClose={() => setOpen(false)}
        selectedDates={({ dateString }) => {
          // Selecting a day is final: it is stored and the calendar closes without a further step.
          dispatch(setAppointmentSelfBookDate({ date: dateString }));
          setOpen(false);
        }}
        visible={isOpen}
      />
    </AppointmentSelfBookListItem>
  );
};

const style = { fontSize: 15 };
