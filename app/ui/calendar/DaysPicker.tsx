import { use, useState } from 'react';
import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { PrepareDateWithRepeatOption } from '@/common/dates/repeatDates';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { CalendarPage, type ClosePicker } from '@/ui/calendar/CalendarPage';
import { type CalendarLook, commonLook } from '@/ui/calendar/look';
import { buildDisabledDates, buildDisabledDatesByTrainingPlan, buildMarkedDates } from '@/ui/calendar/marking';
import { DatePickerContext } from '@/ui/pickers/repeat/DatePickerContext';
import { DatePickerRepeat } from '@/ui/pickers/repeat/DatePickerRepeat';

export type DaysPickerProps = {
  /** The days that are selected when the picker opens. */
  dates?: readonly string[];
  /** Days that can't be selected. A press on one shows a message. */
  disabledDates?: readonly string[];
  /** The days of the client's training plan. */
  selectableDates?: readonly string[];
  /** Allows only the days in `selectableDates`. */
  disableDatePickerDateSelectable?: boolean;
  requireDate?: boolean;
  enableRepeat?: boolean;
  /** Opens on the current month, even if days in another month are selected. */
  openCurrentDate?: boolean;
  title?: string;
  onDatesPicked: (days: string[]) => void;
};

const { alertButton, alertText, cancel, disabledAlertText, disabledAlertTitle, save } = strings.datePicker;
const showMessage = (title: string, message?: string) =>
  alert.show({ title, message, buttons: [{ text: alertButton }] });

/** Selects several days, or one day with a repeat. */
export const DaysPicker = ({
  dates = [],
  disabledDates = [],
  selectableDates = [],
  disableDatePickerDateSelectable = false,
  requireDate = true,
  enableRepeat = false,
  openCurrentDate = false,
  title,
  onDatesPicked,
  onCancel,
  look: { List, headerStyle, pickedColor, pickedTextColor, disabledColor, selectableTextColor } = commonLook,
}: DaysPickerProps & { onCancel: ClosePicker; look?: CalendarLook }) => {
  const { options, saveRepeatOptions } = use(DatePickerContext);
  const [picked, setPicked] = useState(() => [...dates].sort());
  const [current] = useState((!openCurrentDate && picked[0]) || getCurrentDate());

  const isRepeated = options.repeat !== 0;
  const repeated = isRepeated && picked.length ? PrepareDateWithRepeatOption(options, picked[0]) : [];
  const isSameAsRepeated = String(picked) === String([...repeated].sort());

  const pressDay = (day: string) => {
    if (disabledDates.includes(day)) showMessage(disabledAlertTitle, disabledAlertText);
    else if (disableDatePickerDateSelectable && !selectableDates.includes(day)) return;
    else if (picked.includes(day)) setPicked(picked.filter((other) => other !== day));
    else setPicked([...picked, day].sort());
  };

  const confirm = () => {
    const days = isRepeated ? repeated : picked;
    // Shows a message if there is nothing to save, for example because the user has selected a weekly repeat but no weekday
    // for it.
    if (!days.length && (requireDate || picked.length)) return showMessage(alertText);
    onDatesPicked(days);
    onCancel({ isSaved: true });
  };

  return (
    <CalendarPage
      canConfirm={!isRepeated || picked.length === 1 || isSameAsRepeated}
      cancelText={cancel}
      confirmText={save}
      headerStyle={headerStyle}
      onCancel={onCancel}
      onConfirm={confirm}
      title={title || formatMenuAddTitle(picked, strings.datePicker.title)}
    >
      <List
        current={current}
        disableSelect={disableDatePickerDateSelectable}
        markedDates={{
          ...buildDisabledDatesByTrainingPlan(selectableDates, selectableTextColor),
          ...buildMarkedDates(picked, pickedColor, pickedTextColor),
          ...buildDisabledDates(disabledDates, disabledColor),
        }}
        onDayPress={({ dateString }) => pressDay(dateString)}
      />
      {enableRepeat && (
        <DatePickerRepeat
          disabled={picked.length !== 1}
          repeatOptions={options}
          saveRepeatOptions={saveRepeatOptions}
        />
      )}
    </CalendarPage>
  );
};
