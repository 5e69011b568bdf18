/*
 * Renders the weekday picker as a controlled input: the selection lives in the parent, and a press
 * only reports a new array through onChange. The buttons and the summary text are both derived
 * from the days prop, so nothing changes on screen until the parent passes the new array back.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { DAY_OF_WEEKS, dayTitle, displayDays } from '@/feature/progress/habits/schedule';
import type { DayOfWeek } from '@/feature/progress/habits/types';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The incoming array is readonly and is never modified; onChange receives a fresh one. That array
 * can be empty, as the last selected day can also be switched off.
 */
type Props = { days: readonly DayOfWeek[]; onChange: (days: DayOfWeek[]) => void };

const texts = strings.habit.practice;

/** A button for each day of the week, with a text that sums up the selected days. */
export const DaysOfWeek = ({ days, onChange }: Props) => {
  const color = getMarkColor(useTheme());
  // Walks through DAY_OF_WEEKS rather than editing the selection, so the result keeps the order of
  // the week and has no duplicates. With Monday and Friday selected, a press on Wednesday gives
  // Monday, Wednesday, Friday; a second press on Wednesday gives Monday, Friday again.
  const toggle = (day: DayOfWeek) =>
    onChange(DAY_OF_WEEKS.filter((one) => (one === day ? !days.includes(one) : days.includes(one))));
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <AnimatedLabel style={styles.title}>{texts.daysOfTheWeek}</AnimatedLabel>
        <AnimatedLabel style={[styles.value, !days.length && styles.missing]}>
          {displayDays(days) || texts.chooseDay}
        </AnimatedLabel>
      </View>
      <View style={styles.days}>
        {DAY_OF_WEEKS.map((day) => {
          // One object feeds the accessibility props as well as the styles, so the announced state
          // and the drawn state can't drift apart.
          const state = { checked: days.includes(day) };
          return (
            <Touchable
              accessibilityLabel={dayTitle(day)}
              accessibilityRole="checkbox"
              accessibilityState={state}
              {...ariaState(state)}
              key={day}
              onPress={() => toggle(day)}
              style={[styles.day, state.checked && { borderColor: color, backgroundColor: color }]}
            >
              <AnimatedLabel style={[styles.initial, state.checked && styles.chosen]}>
                {dayTitle(day).charAt(0)}
              </AnimatedLabel>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
};

const { dark, gray17, grayAluminium, inputError, white } = colorTable.colors;

/**
 * The error colour of missing applies only while no day is selected, when the summary falls back
 * to the prompt to choose one.
 */
const styles = StyleSheet.create({
  row: { gap: 14, paddingHorizontal: 16, paddingVertical: 14 },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { fontSize: 17, color: dark },
  value: { flexShrink: 1, fontSize: 16, textAlign: 'right', color: grayAluminium },
  missing: { color: inputError },
  days: { flexDirection: 'row', justifyContent: 'space-between', maxWidth: 420 },
  day: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: gray17,
  },
  initial: { fontSize: 15, fontWeight: '500', color: dark },
  chosen: { color: white },
});
