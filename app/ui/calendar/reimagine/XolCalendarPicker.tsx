import { DATE_PICKER_MODE, type DatePickerMode } from '@/feature/schedule/calendar/types';
import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import type { DaysPickerProps } from '@/ui/calendar/DaysPicker';
import { PickerLayer } from '@/ui/calendar/PickerLayer';
import type { RangePickerProps } from '@/ui/calendar/RangePicker';
import { PickDates } from '@/ui/calendar/reimagine/PickDates';
import { RangePicker } from '@/ui/calendar/reimagine/RangePicker';

type Page =
  | ({ mode: typeof DATE_PICKER_MODE.range } & RangePickerProps)
  | ({ mode?: Exclude<DatePickerMode, typeof DATE_PICKER_MODE.range> } & DaysPickerProps);

type Props = Page & {
  visible?: boolean;
  /** Called when the picker wants to close. The result says how the user left it. */
  onRequestClose: ClosePicker;
};

/** The calendar picker of the club screens. It selects a range or several days. */
export const XolCalendarPicker = ({ visible = false, onRequestClose, ...page }: Props) => (
  <PickerLayer visible={visible}>
    {page.mode === DATE_PICKER_MODE.range ? (
      <RangePicker {...page} onCancel={onRequestClose} />
    ) : (
      <PickDates {...page} onCancel={onRequestClose} />
    )}
  </PickerLayer>
);
