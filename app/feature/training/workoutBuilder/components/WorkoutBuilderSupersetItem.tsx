/*
 * Draws a group of the builder as a header and, below it, the exercises and rests that belong to
 * it. The header selects, moves and ungroups the group as a whole, and its link opens the editor
 * for the group's number. Members are drawn by the same components as separate rows, but without
 * their own selection or dragging. Group and members report through one `onPress`, told apart by
 * the item in the event.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { circuit } from '@/common/workouts/groups';
import type { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { DragHandle } from '@/feature/training/workoutBuilder/components/DragHandle';
import { RowCheckBox } from '@/feature/training/workoutBuilder/components/RowCheckBox';
import {
  type Viewer,
  WorkoutBuilderExercise,
} from '@/feature/training/workoutBuilder/components/WorkoutBuilderExercise';
import { WorkoutBuilderRestItem } from '@/feature/training/workoutBuilder/components/WorkoutBuilderRestItem';
import { buildGroupButton, type RowAction, type RowEvent } from '@/feature/training/workoutBuilder/rowButtons';
import type { BuilderGroup } from '@/feature/training/workoutBuilder/rows';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { Sp } from '@/ui/text/Typography';

const { circuitOf, superSetOf, ungroup } = strings.workoutControls;

type Props = {
  item: BuilderGroup;
  workoutType: WorkoutType;
  viewer: Viewer;
  selected?: boolean;
  /** Separates groups from each other in the classic look, where rows have no gaps. */
  dividerColor: string;
  onPress: (event: RowEvent) => void;
};

/** A superset or a circuit: its header, with its members below. */
export const WorkoutBuilderSupersetItem = memo(
  ({ item, workoutType, viewer, selected, dividerColor, onPress }: Props) => {
    const { allowTotalRedesign } = useFeatureFlags();
    // Both the workout's type and the group's own type are passed on, because a group can be a
    // circuit or a superset.
    const word = circuit(workoutType, item.supersetType) ? circuitOf : superSetOf;
    // `type` is the action that the link sends, so the text and the editor it opens come from the
    // same source.
    const { text, type } = buildGroupButton(workoutType, item);
    // Events from the header carry the group. Members get `onPress` itself and send their own
    // item, so a target edited in a member doesn't reach the others.
    const send = (actionType: RowAction) => onPress({ item, actionType });
    return (
      <View>
        <View style={styles.header}>
          <RowCheckBox name={`${word} ${text}`} onPress={() => send('select')} selected={selected} />
          <View style={styles.title}>
            <Sp style={styles.word}>{word}</Sp>
            <LinkButton onPress={() => send(type)}>{text}</LinkButton>
          </View>
          <LinkButton onPress={() => send('ungroup')} variant="sp">
            {ungroup}
          </LinkButton>
          <DragHandle name={`${word} ${text}`} />
        </View>
        {!allowTotalRedesign && <View style={[styles.bar, { backgroundColor: dividerColor }]} />}
        {item.exercises.map((member) =>
          member.type === 'rest' ? (
            <WorkoutBuilderRestItem item={member} key={member.listTrackingId} notSelectable onPress={onPress} />
          ) : (
            <WorkoutBuilderExercise
              item={member}
              key={member.listTrackingId}
              notSelectable
              onPress={onPress}
              viewer={viewer}
              workoutType={workoutType}
            />
          ),
        )}
      </View>
    );
  },
);

/**
 * `bar` is positioned absolutely from top to bottom, so it runs along the header and all members,
 * however many there are, without moving them.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: 16 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  word: { color: colorTable.colors.dark },
});
