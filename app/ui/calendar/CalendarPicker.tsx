import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { AddModePage, type AddModePageProps } from '@/ui/calendar/AddModePage';
import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import type { DaysPickerProps } from '@/ui/calendar/DaysPicker';
import { MovePicker, type MovePickerProps } from '@/ui/calendar/MovePicker';
import { PickDates } from '@/ui/calendar/PickDates';
import { PickerLayer } from '@/ui/calendar/PickerLayer';
import { RangePicker, type RangePickerProps } from '@/ui/calendar/RangePicker';
import { SelectModePage, type SelectModePageProps } from '@/ui/calendar/SelectModePage';

const { add, move, pick, range, select } = DATE_PICKER_MODE;

/** The mode of the picker, with the props of that mode's page. */
type Page =
  | ({ mode?: typeof move } & MovePickerProps)
  | ({ mode: typeof pick } & DaysPickerProps)
  | ({ mode: typeof add } & AddModePageProps)
  | ({ mode: typeof select } & SelectModePageProps)
  | ({ mode: typeof range } & RangePickerProps);

const drawPage = (page: Page, onCancel: ClosePicker) => {
  switch (page.mode) {
    case pick:
      return <PickDates {...page} onCancel={onCancel} />;
    case add:
      return <AddModePage {...page} onCancel={onCancel} />;
    case select:
      return <SelectModePage {...page} onCancel={onCancel} />;
    case range:
      return <RangePicker {...page} onCancel={onCancel} />;
    default:
      return <MovePicker {...page} onCancel={onCancel} />;
  }
};

type Props = Page & {
  visible?: boolean;
  /** Called when the picker wants to close. The result says how the user left it. */
  onRequestClose: ClosePicker;
};

/**
 * Lets the user select days on a page that slides up over the current screen. Each time it opens, it starts with the values of
 * the props again, not with the last selection.
 */
export const CalendarPicker = ({ visible = false, onRequestClose, ...page }: Props) => (
  <PickerLayer visible={visible}>{drawPage(page, onRequestClose)}</PickerLayer>
);
