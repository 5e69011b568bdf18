import { useState } from 'react';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CalendarListComponent } from '@/ui/calendar/CalendarListComponent';
import { CalendarPage, type ClosePicker } from '@/ui/calendar/CalendarPage';
import { buildDisabledDatesByTrainingPlan, buildMarkedDates } from '@/ui/calendar/marking';
import { Subtitle } from '@/ui/calendar/Subtitle';

export type SelectModePageProps = {
  /** Only the first of these days is selected when the picker opens, because this page selects a single day. */
  dates?: readonly string[];
  /** The days of a training plan. They are highlighted. */
  markedDates?: readonly string[];
  title?: string;
  subtitle?: boolean;
  selectButton?: string;
  closePickerOnNext?: boolean;
  /** Called with the selected day, in a list with one entry. */
  onDatesPicked: (days: string[]) => void;
};

const { lightBlue } = colorTable.colors;

/** Selects one day. */
export const SelectModePage = ({
  dates = [],
  markedDates = [],
  title,
  subtitle = true,
  selectButton = strings.rangePicker.apply,
  closePickerOnNext = true,
  onDatesPicked,
  onCancel,
}: SelectModePageProps & { onCancel: ClosePicker }) => {
  const [picked, setPicked] = useState(dates.slice(0, 1));
  const [current] = useState(picked[0] ?? getCurrentDate());
  const select = () => {
    onDatesPicked([...picked]);
    if (closePickerOnNext) onCancel({ isSaved: false });
  };
  return (
    <CalendarPage
      canConfirm={picked.length > 0}
      cancelText={strings.rangePicker.cancel}
      confirmText={selectButton}
      onCancel={onCancel}
      onConfirm={select}
      title={title || strings.datePicker.title}
    >
      {subtitle && <Subtitle text={strings.rangePicker.subheader(1)} />}
      <CalendarListComponent
        current={current}
        markedDates={{
          ...buildDisabledDatesByTrainingPlan(markedDates, lightBlue),
          ...buildMarkedDates(picked, lightBlue),
        }}
        onDayPress={({ dateString }) => setPicked([dateString])}
      />
    </CalendarPage>
  );
};
