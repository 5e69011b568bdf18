import { APIDateTimeFormat, dateFormatRedesign, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import { DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { OptionRow } from '@/ui/list/OptionRow';
import { picker } from '@/ui/pickers/date/picker';

const { startDate, startTime } = strings.appointmentStrings.editor;
const { apply, cancel } = strings.appt;

type Props = {
  /** The start in local time. */
  start: string;
  onChange?: (start: string) => void;
};

/**
 * The rows for the start date and the start time. If the user changes the date, the time stays the same, and the other way
 * round.
 */
export const StartRows = ({ start, onChange }: Props) => {
  const pick = (mode: DateTimePickerMode, join: (picked: string) => string) => () =>
    picker(start, (picked) => onChange?.(join(dayjs(picked).format(APIDateTimeFormat))), {
      mode,
      saveButtonText: apply,
      cancelButtonText: cancel,
    });
  const [day, time] = start.split(' ');
  const rows = [
    {
      title: startDate,
      value: dayjs(start).format(dateFormatRedesign),
      open: pick(DateTimePickerMode.Date, (picked) => `${picked.split(' ')[0]} ${time}`),
    },
    {
      title: startTime,
      value: getFormatTimeOnly(start),
      open: pick(DateTimePickerMode.Time, (picked) => `${day} ${picked.split(' ')[1].slice(0, 5)}:00`),
    },
  ];
  return rows.map(({ title, value, open }) => (
    <OptionRow key={title} onPress={onChange && open} title={title} value={value} />
  ));
};
