/*
 * Shows a labelled switch that turns auto-fill on or off for a workout, with a help button beside
 * it. Selectors supply the workout, its past results and the current setting, and these decide
 * whether the area is hidden, disabled or usable. A press goes through `turn`, which may ask first
 * and then dispatches an action. The switch shows the setting from the store, so it moves after
 * the store has changed.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { hasEnteredStats } from '@/common/workouts/stats';
import { workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  selectEditableWorkout,
  selectEditWorkout,
  selectIsAutoFillEnabled,
  selectWorkoutPastStats,
} from '@/feature/training/workoutTracker/selectors';
import { disableAutoFill, enableAutoFill } from '@/feature/training/workoutTracker/stats/actions';
import { alert } from '@/platform/alert/alert';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { GUIDE_WORKOUT_TRACKER_AUTOFILL } from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import { Icon } from '@/ui/images/icon/Icon';
import Label from '@/ui/text/AnimatedLabel';

const texts = strings.autoFillWorkoutStat;

type Texts = { title: string; message: string; confirmText: string };

const showMessage = ({ title, message, confirmText }: Texts) =>
  alert.show({ title, message, buttons: [{ text: confirmText }], cancelable: true });

/**
 * `onPress` runs just for the confirming button. The cancel button has no callback, so the setting
 * and the inputs stay as they are.
 */
const ask = ({ title, message, confirmText, cancelText }: Texts & { cancelText: string }, onPress: () => void) =>
  alert.show({
    title,
    message,
    buttons: [
      { text: cancelText, style: 'cancel' },
      { text: confirmText, onPress },
    ],
    cancelable: false,
  });

/**
 * A switch that fills all sets with the client's previous results. Available only if there are any, and if the workout
 * itself has no saved results yet.
 */
export const AutoFillArea = ({ workoutId }: { workoutId: number }) => {
  const dispatch = useDispatch();
  const workout = useAppSelector(selectEditWorkout(workoutId));
  const isOn = useAppSelector(selectIsAutoFillEnabled(workoutId));
  const pastStats = useAppSelector(selectWorkoutPastStats(workoutId));
  // Reads the editable workout, which is where the inputs take their values from, while `isDone`
  // below looks at the other copy. Typing therefore leads to a question, but doesn't hide the
  // switch.
  const hasTyped = useAppSelector((state) => hasEnteredStats(selectEditableWorkout(workoutId)(state) ?? {}));
  // A workout that isn't loaded counts as done. A tracked workout without any entered results
  // doesn't, so the switch stays visible for it.
  const isDone = !workout || (workout.status === workoutStatus.tracked && hasEnteredStats(workout));
  // The past results are wrapped to look like a workout, so that the same check works for them.
  // Without past results the list is empty.
  const isAvailable = !isDone && hasEnteredStats({ exercises: Object.values(pastStats ?? {}) });
  // Must stay above the early return, because React needs the same hooks in each render. Without a
  // name, no guide is requested.
  const row = useGuide(isAvailable ? GUIDE_WORKOUT_TRACKER_AUTOFILL : undefined);
  if (isDone) return null;

  // Ignores the new value from the switch and takes the opposite of `isOn`.
  const turn = () => {
    const change = () => dispatch((isOn ? disableAutoFill : enableAutoFill)({ workoutId }));
    // Ask before switching auto-fill on or off, because this clears all inputs.
    if (hasTyped) ask(isOn ? texts.turnOffAlert : texts.turnOnAlert, change);
    else change();
  };
  // Used in both branches below. When it is unavailable, the view around it lets touches through
  // to a `Pressable`, which explains why the switch is disabled.
  const control = (
    <SwitchTheme accessibilityLabel={texts.title} disabled={!isAvailable} onValueChange={turn} value={isOn} />
  );
  // `collapsable={false}` keeps the native view on Android, so `row` has something to point at.
  return (
    <View collapsable={false} ref={row} style={styles.row}>
      <Label style={[styles.title, !isAvailable && styles.unavailable]}>{texts.title}</Label>
      <Pressable
        accessibilityLabel={texts.help}
        accessibilityRole="button"
        hitSlop={12}
        onPress={() => showMessage(texts.toolTipAlert)}
      >
        <Icon color={gray3} icon={icons.farCircleQuestion} size={20} />
      </Pressable>
      <View style={styles.space} />
      {isAvailable ? (
        control
      ) : (
        <Pressable
          accessibilityLabel={texts.disabledToggleAlert.message}
          accessibilityRole="button"
          onPress={() => showMessage(texts.disabledToggleAlert)}
        >
          <View pointerEvents="none">{control}</View>
        </Pressable>
      )}
    </View>
  );
};

/**
 * Declared below the component that uses it, which works because the component reads it at render
 * time, after the module has loaded.
 */
const { gray3, labelTextColor } = colorTable.colors;

/**
 * `space` takes up the free width and so pushes the switch to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 48, marginHorizontal: 15 },
  title: { fontSize: 18, color: labelTextColor },
  unavailable: { color: gray3 },
  space: { flex: 1 },
});
