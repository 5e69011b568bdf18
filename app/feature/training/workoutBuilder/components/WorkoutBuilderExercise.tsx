/*
 * Draws an exercise of the builder with its image, its name and buttons for its values. The
 * buttons are worked out from the workout type, the exercise and the viewer's age, and each press
 * goes to the one `onPress` as an event that names the row and the action. The same component
 * serves separate rows and members of a group; a member loses its check box and drag handle.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { BuilderExercise, WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { DragHandle } from '@/feature/training/workoutBuilder/components/DragHandle';
import { RowCheckBox } from '@/feature/training/workoutBuilder/components/RowCheckBox';
import { ValueButton } from '@/feature/training/workoutBuilder/components/ValueButton';
import { buildExerciseButtons, type RowAction, type RowEvent } from '@/feature/training/workoutBuilder/rowButtons';
import { ExerciseImage } from '@/feature/training/workoutDef/components/ExerciseImage';
import { RestIcon } from '@/feature/training/workoutDef/components/RestIcon';
import { Touchable } from '@/ui/buttons/Touchable';
import { Cp, H6 } from '@/ui/text/Typography';

/** The user that sees the workout. */
export type Viewer = { userAge?: number; mediaSexPreference?: string };

type Props = {
  item: BuilderExercise;
  workoutType: WorkoutType;
  viewer: Viewer;
  selected?: boolean;
  /** True for the members of a group, which can't be selected or moved separately. */
  notSelectable?: boolean;
  /**
   * One handler can serve all rows, since the event carries the item.
   */
  onPress: (event: RowEvent) => void;
};

/**
 * `memo` compares props by identity. Rows skip a render only while the parent passes the same
 * `item`, `viewer` and `onPress` objects, so don't create these inline.
 */
export const WorkoutBuilderExercise = memo(
  ({ item, workoutType, viewer, selected, notSelectable = false, onPress }: Props) => {
    const { name, side } = item.exercise;
    // A value without a button comes back as `undefined`, and `ValueButton` then draws nothing.
    const { duration, target, rest } = buildExerciseButtons(workoutType, item, notSelectable, viewer.userAge);
    // The value buttons pass their own type here, so `duration` can open a different editor from
    // one row to the next without a case in this component.
    const send = (actionType: RowAction) => onPress({ item, actionType });
    return (
      <View style={styles.row}>
        {!notSelectable && <RowCheckBox name={name} onPress={() => send('select')} selected={selected} />}
        <Touchable accessibilityLabel={name} onPress={() => send('openExercise')}>
          <ExerciseImage exerciseDef={item.exercise} mediaSexPreference={viewer.mediaSexPreference} size="large" />
        </Touchable>
        <View style={styles.content}>
          <View style={styles.line}>
            <View style={styles.title}>
              <H6 numberOfLines={2} style={styles.name}>
                {name}
              </H6>
              {side && <Cp style={styles.side}>{strings.workoutControls.sides[side]}</Cp>}
            </View>
            {!notSelectable && <DragHandle name={name} />}
          </View>
          <View style={styles.line}>
            <ValueButton button={duration} onPress={send} />
            <ValueButton button={target} onPress={send} shrinks />
            <ValueButton button={rest} leading={<RestIcon size={16} />} onPress={send} />
          </View>
        </View>
      </View>
    );
  },
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12, paddingHorizontal: 16 },
  content: { flex: 1, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, gap: 2, justifyContent: 'center', minHeight: 32 },
  name: { color: dark },
  side: { color: gray3 },
});
