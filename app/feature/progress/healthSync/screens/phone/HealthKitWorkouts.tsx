/*
 * Lists workouts read from HealthKit for a chosen range of days, with each field as a line of
 * text. The picker sets the range, but nothing is loaded until the All button calls read, which
 * stores either the answer or an error. A new range therefore leaves the old list on screen until
 * the next read.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { HealthKitManager } from '@/platform/health/healthKit';
import type { HealthKitAnswer, HealthKitWorkout } from '@/platform/health/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { FlatList } from '@/ui/screen/FlatList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The order here is the order on screen. The field also serves as the React key of its line, so a
 * field may appear just once.
 */
const lines: [label: string, field: keyof HealthKitWorkout][] = [
  ['UUID', 'uuid'],
  ['Start', 'startDate'],
  ['End', 'endDate'],
  ['Duration', 'duration'],
  ['Distance', 'distance'],
  ['Calories', 'calories'],
  ['Active Calories', 'activeCalories'],
  ['Basal Calories', 'basalCalories'],
  ['Brand Name', 'brandName'],
  ['Average BPM', 'averageHeartRate'],
  ['Max BPM', 'maxHeartRate'],
  ['Source', 'sourceIdentifier'],
];

/**
 * A missing field still gets its line, with nothing after the label. Because ?? replaces null and
 * undefined but not 0, a distance of 0 shows as "Distance: 0".
 */
const Workout = ({ workout }: { workout: HealthKitWorkout }) => (
  <View style={styles.workout}>
    {lines.map(([label, field]) => (
      <AnimatedLabel key={field} style={styles.line}>{`${label}: ${workout[field] ?? ''}`}</AnimatedLabel>
    ))}
  </View>
);

/** A screen for developers. It shows the workouts in the iPhone's health store. */
export const HealthKitWorkouts = () => {
  // Undefined until the first read has finished. The list is rendered just for an answer marked as
  // successful.
  const [answer, setAnswer] = useState<HealthKitAnswer<'workout'>>();
  // Both days start out undefined. The button then says "today", which matches read, because
  // dayjs(undefined) is the current time.
  const [[startDay, endDay], setRange] = useState<(string | undefined)[]>([]);
  const [error, setError] = useState('');
  // Hides the main view and shows the picker at the same time, so the two don't appear together.
  const [isPicking, setPicking] = useState(false);
  const [hasAnchor, setAnchor] = useState(false);

  const read = async () => {
    // The range is widened to whole days before the conversion to UTC. For 3 to 5 May it runs from
    // the start of the 3rd to the end of the 5th, so workouts late on the last day are included.
    const start = convertToUtc(dayjs(startDay).startOf('day'));
    const end = convertToUtc(dayjs(endDay).endOf('day'));
    try {
      setAnswer(await HealthKitManager.getWorkouts(start, end));
      setError('');
    } catch (failure) {
      // An exception skips setAnswer, so an earlier list stays visible below the error. The next
      // read that doesn't throw clears the message.
      setError(`Error: ${failure}`);
    }
  };

  // The picker goes back 89 days, which makes 90 with today. Its first and last picked days become
  // the range: a single day fills both ends, and an empty pick sets both to undefined, which means
  // today again.
  return (
    <>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <Header headerLeft={<BackButton />} headerTitle="Health store workouts" />
        {!!error && <AnimatedLabel style={styles.error}>{error}</AnimatedLabel>}
        <View style={styles.row}>
          <StyledButton
            onPress={() => setPicking(true)}
            text={`Range: ${startDay ?? 'today'} - ${endDay ?? 'today'}`}
          />
          <AnimatedLabel>{hasAnchor ? 'With Anchor' : 'Without Anchor'}</AnimatedLabel>
          <SwitchTheme accessibilityLabel="Anchor" onValueChange={setAnchor} value={hasAnchor} />
        </View>
        <View style={styles.row}>
          <StyledButton onPress={read} text="All" />
          <StyledButton
            buttonStyle={!hasAnchor && styles.disabled}
            disabled={!hasAnchor}
            onPress={() => HealthKitManager.clearHealthKitConnection()}
            text="Clear Anchor"
          />
        </View>
        {answer?.successful && (
          <FlatList
            data={answer.data}
            keyExtractor={({ uuid }) => uuid}
            renderItem={({ item }) => <Workout workout={item} />}
          />
        )}
      </Hideable>
      <CalendarPicker
        endDate={endDay}
        maxDate={dayjs()}
        minDate={dayjs().subtract(89, 'day')}
        mode={DATE_PICKER_MODE.range}
        onDatesPicked={(days) => setRange([days[0], days.at(-1)])}
        onRequestClose={() => setPicking(false)}
        startDate={startDay}
        visible={isPicking}
      />
    </>
  );
};

const { lightGray, red, white } = colorTable.colors;

/**
 * The disabled style just dims the button; the disabled prop beside it is what blocks the press.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  error: { padding: 16, color: red },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingTop: 12 },
  disabled: { opacity: 0.5 },
  workout: { padding: 16, borderBottomWidth: 1, borderBottomColor: lightGray },
  line: { fontSize: 13, lineHeight: 19 },
});
