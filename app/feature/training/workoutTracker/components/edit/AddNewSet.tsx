/*
 * Shows the button in the list of exercises that adds a set or a round. A press only dispatches an
 * action, and the number of sets comes back through the props of the row.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { addNewSetActionByIndex, addNewSuperSetAction } from '@/feature/training/workoutTracker/actions';
import { RowFrame } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useSetName } from '@/feature/training/workoutTracker/components/edit/useSetName';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import Label from '@/ui/text/AnimatedLabel';

const { addNewRound, addNewSet } = strings.workoutControls;

/** Adds a set to an exercise, or a round to a group. */
export const AddNewSet = memo(function AddNewSet(row: EditListRow) {
  // The props are the row itself, so `memo` skips rendering as long as each field of the row is
  // the same. The whole row is also passed on to the hook for the name and to the frame.
  const { workoutId, exerciseIndex, superSetID, sets } = row;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getMarkColor(useTheme());
  // The label follows the name of the set, not `superSetID`, because a group can have sets instead
  // of rounds.
  const isRound = useSetName(row) === strings.workoutPreview.round;
  // A group gets its new total, so 3 sets in the row as last rendered lead to `sets: 4`. A single
  // exercise is identified by its position, and its action carries no number. A `superSetID` of 0
  // counts as no group.
  const add = () =>
    dispatch(
      superSetID
        ? addNewSuperSetAction({ id: workoutId, superSetID, sets: sets + 1 })
        : addNewSetActionByIndex({ workoutId, exerciseIndex }),
    );
  return (
    <RowFrame row={row}>
      <Touchable onPress={add} style={[styles.button, allowTotalRedesign && styles.redesigned]}>
        <View style={styles.content}>
          <Icon color={color} icon={icons.farCirclePlus} />
          <Label style={[styles.text, { color }]}>{isRound ? addNewRound : addNewSet}</Label>
        </View>
      </Touchable>
    </RowFrame>
  );
});

const styles = StyleSheet.create({
  button: { alignItems: 'flex-start' },
  redesigned: { paddingLeft: 16 },
  content: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 48 },
  text: { fontSize: 16, fontWeight: '500' },
});
