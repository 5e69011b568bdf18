import { useState } from 'react';
import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import type { MealName } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { CalendarListComponent } from '@/ui/calendar/CalendarListComponent';
import { CalendarPage } from '@/ui/calendar/CalendarPage';
import { commonLook } from '@/ui/calendar/look';
import { buildMarkedDates } from '@/ui/calendar/marking';
import { Tabs } from '@/ui/tabs/Tabs';

type MealTypeDatePickerProps = {
  dates: string[];
  mealType: MealName;
  onDatesPicked: (dates: string[], mealType: MealName) => void;
  /** Closes the calendar. Also called after the user has confirmed the selection. */
  onCloseCalendar: () => void;
};

const { cancel, save, title } = strings.datePicker;
const mealTypes = mealTimeframesSelectData.map(({ label, value }) => ({ title: label, value }));

/** Selects the dates and the type for which meals are added. */
export const MealTypeDatePicker = ({ dates, mealType, onDatesPicked, onCloseCalendar }: MealTypeDatePickerProps) => {
  const [picked, setPicked] = useState(() => [...dates].sort());
  const [pickedType, setPickedType] = useState(mealType);
  const [current] = useState(picked[0] ?? getCurrentDate());
  const [isTouched, setTouched] = useState(false);

  const pressDay = (day: string) => {
    setTouched(true);
    // The calendar opens with a selected day. The first day that the user presses replaces it, and further days are added.
    const others = !isTouched && picked.length === 1 ? [] : picked;
    setPicked(picked.includes(day) ? picked.filter((other) => other !== day) : [...others, day].sort());
  };
  const confirm = () => {
    onDatesPicked(picked, pickedType);
    onCloseCalendar();
  };
  return (
    <CalendarPage
      canConfirm={picked.length > 0}
      cancelText={cancel}
      confirmText={save}
      onCancel={onCloseCalendar}
      onConfirm={confirm}
      title={formatMenuAddTitle(picked, title)}
    >
      <Tabs data={mealTypes} onChange={setPickedType} selected={pickedType} />
      <CalendarListComponent
        current={current}
        markedDates={buildMarkedDates(picked, commonLook.pickedColor)}
        onDayPress={({ dateString }) => pressDay(dateString)}
      />
    </CalendarPage>
  );
};
