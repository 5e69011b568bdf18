import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { dayjs } from '@/common/dates/dayjs';
import { dateFormatRedesign } from '@/common/dates/timeHelpers';
import * as Group from '@/common/group/selectors';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setAppointmentSelfBookDate } from '@/feature/schedule/appointments/actions';
import { AppointmentSelfBookListItem } from '@/feature/schedule/appointments/screens/selfBook/AppointmentSelfBookListItem';
import { getAppointmentSelfBookDate } from '@/feature/schedule/appointments/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { DatePickerModal } from '@/ui/calendar/dayStrip/DatePickerModal';

/** The chosen day. Its calendar points out the days with a free time. */
export const AppointmentSelfBookDateInput = ({ freeDates }: { freeDates: string[] }) => {
  const dispatch = useDispatch();
  const [isOpen, setOpen] = useState(false);
  const date = useAppSelector(getAppointmentSelfBookDate);
  const maxDays = useAppSelector((state) => Group.settings(state)?.settings?.selfBookingWindowMaxDays ?? 0);
  const title = strings.appointmentStrings.bookNextAppointment.dateInputTitle;
  const text = dayjs(date).format(dateFormatRedesign);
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
        maxDate={dayjs().add(maxDays, 'day').toDate()}
        minDate={new Date()}
        onClose={() => setOpen(false)}
        selectedDates={({ dateString }) => {
          dispatch(setAppointmentSelfBookDate({ date: dateString }));
          setOpen(false);
        }}
        visible={isOpen}
      />
    </AppointmentSelfBookListItem>
  );
};

const style = { fontSize: 15 };
