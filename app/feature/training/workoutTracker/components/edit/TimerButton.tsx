/*
 * Draws a timer icon with an optional text, and a button around it that passes its time to the
 * press handler of the surrounding exercise list. No countdown state is kept here.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatShortTime } from '@/common/dates/timeHelpers';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { ExerciseListContext } from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import Label from '@/ui/text/AnimatedLabel';

/**
 * `time` is in seconds. `text` changes just what is drawn, while the accessibility label is built
 * from `time`.
 */
type Props = { time: number; text?: string };

/** The icon of a timer, with an optional text. */
export const TimerSign = ({ text }: Pick<Props, 'text'>) => {
  const color = getMarkColor(useTheme());
  return (
    <View style={styles.sign}>
      {text ? <Label style={[styles.text, { color }]}>{text}</Label> : null}
      <Icon color={color} icon={icons.falTimer} />
    </View>
  );
};

/** Starts a countdown of the given seconds. If a countdown is running, stops it instead. */
export const TimerButton = ({ time, text }: Props) => {
  // The button doesn't know whether a countdown is running. It sends the same `time` on each
  // press, and the handler from the context decides what to do with it.
  const { onTimerPress } = use(ExerciseListContext);
  return (
    <Touchable
      accessibilityLabel={strings.workoutControls.startTimer(formatShortTime(time))}
      onPress={() => onTimerPress(time)}
    >
      <TimerSign text={text} />
    </Touchable>
  );
};

/**
 * The minimum width and the height keep the sign at least 40 by 40 points when it has no text.
 */
const styles = StyleSheet.create({
  sign: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, minWidth: 40, height: 40 },
  text: { fontSize: 14 },
});
