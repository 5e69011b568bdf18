import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { strings } from '@/core/strings/strings';
import { DaysOfWeek } from '@/feature/progress/habits/components/DaysOfWeek';
import { DividerIndented } from '@/feature/progress/habits/components/DividerIndented';
import { getDurationWithUnit, WEEKS } from '@/feature/progress/habits/schedule';
import type { DayOfWeek } from '@/feature/progress/habits/types';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';

type Props = {
  startDate: string;
  /** In weeks. */
  durationValue: number;
  dayOfWeeks: readonly DayOfWeek[];
  onStartDateChange: (date: string) => void;
  onDurationChange: (weeks: number) => void;
  onDayOfWeeksChange: (days: DayOfWeek[]) => void;
};

const texts = strings.habit.practice;

/** The fields for a habit's schedule: start date, duration and days of the week. */
export const WhenToPractice = ({
  startDate,
  durationValue,
  dayOfWeeks,
  onStartDateChange,
  onDurationChange,
  onDayOfWeeksChange,
}: Props) => {
  const [isPickingDate, setPickingDate] = useState(false);
  return (
    <View style={styles.block}>
      <ListSectionTitle text={texts.whenToPractice} />
      <ListItemLink
        onPress={() => setPickingDate(true)}
        title={texts.startDate}
        value={getFormattedDateOnly(startDate)}
      />
      <DividerIndented />
      <PickerListWithHooks data={WEEKS} defaultValue={durationValue} onSave={onDurationChange} touchable={false}>
        <ListItemLink title={texts.duration} value={getDurationWithUnit(durationValue)} />
      </PickerListWithHooks>
      <DividerIndented />
      <DaysOfWeek days={dayOfWeeks} onChange={onDayOfWeeksChange} />
      <Portal>
        <CalendarPicker
          dates={[startDate]}
          mode={DATE_PICKER_MODE.select}
          onDatesPicked={([date]) => onStartDateChange(date)}
          onRequestClose={() => setPickingDate(false)}
          subtitle={false}
          title={texts.startDate}
          visible={isPickingDate}
        />
      </Portal>
    </View>
  );
};

const styles = StyleSheet.create({ block: { marginTop: 16 } });
