/*
 * Draws a rest between exercises as a line of text with its length. A press on the text asks for
 * the time editor, and the check box asks for selection, both through the same `onPress`. Inside a
 * group the line has neither check box nor drag handle.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import type { BuilderExercise } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { DragHandle } from '@/feature/training/workoutBuilder/components/DragHandle';
import { RowCheckBox } from '@/feature/training/workoutBuilder/components/RowCheckBox';
import type { RowEvent } from '@/feature/training/workoutBuilder/rowButtons';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';

type Props = {
  item: BuilderExercise;
  selected?: boolean;
  /** True for the members of a group, which can't be selected or moved separately. */
  notSelectable?: boolean;
  onPress: (event: RowEvent) => void;
};

/**
 * Memoized like the exercise rows, so a stable `item` and `onPress` spare it a render when another
 * row changes.
 */
export const WorkoutBuilderRestItem = memo(({ item, selected, notSelectable, onPress }: Props) => {
  // This text is also the name of the check box and the drag handle. Two rests of the same length
  // therefore share their labels.
  const text = `${strings.workoutControls.restFor} ${formatIntervalTimeShort(item.exercise.intervalTime)}`;
  return (
    <View style={styles.row}>
      {!notSelectable && (
        <RowCheckBox name={text} onPress={() => onPress({ item, actionType: 'select' })} selected={selected} />
      )}
      <View style={styles.link}>
        <LinkButton
          iconSize={20}
          leadingIcon={icons.falHand}
          onPress={() => onPress({ item, actionType: 'intervalTime' })}
          variant="sp"
        >
          {text}
        </LinkButton>
      </View>
      {!notSelectable && <DragHandle name={text} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingHorizontal: 16 },
  link: { flex: 1, alignItems: 'flex-start' },
});
