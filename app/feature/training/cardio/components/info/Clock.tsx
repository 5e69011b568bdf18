import { StyleSheet, useWindowDimensions } from 'react-native';
import { formatClockTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { toSeconds } from '@/feature/training/cardio/toSeconds';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { TimerContext } from '@/ui/timer/TimerContext';

const TALL = 700;

/** Shows the time of the stopwatch. A separate component, so that only this text renders each second. */
export const Clock = () => {
  const seconds = useSelectContextValue(TimerContext, ({ state }) => toSeconds(state.elapsedTime));
  const { height } = useWindowDimensions();
  return (
    <NumericLabel
      accessibilityRole="timer"
      allowFontScaling={false}
      style={[styles.clock, height > TALL && styles.tall]}
    >
      {formatClockTime(seconds)}
    </NumericLabel>
  );
};

const styles = StyleSheet.create({
  clock: { fontSize: 51, lineHeight: 60, fontVariant: ['tabular-nums'], color: colorTable.colors.dark },
  tall: { fontSize: 61, lineHeight: 72 },
});
