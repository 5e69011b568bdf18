/*
 * Draws one set of an exercise as a line of values, with a line of titles above it where
 * `isHeaded` allows one. The same row, exercise and columns feed both lines, and both build their
 * cells from the same widths and `StatCell`, which is what keeps a title above its value. A change
 * to the cells of one line therefore needs the same change in the other. The values come from
 * `PastStat`, `TimerButton` and `StatField`, so nothing is stored here.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import type { ExerciseDef } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { useFocusChain } from '@/feature/training/workoutTracker/components/edit/FocusGroup';
import { PastStat } from '@/feature/training/workoutTracker/components/edit/PastStat';
import { type EditListRow, ITEM_HEIGHT } from '@/feature/training/workoutTracker/components/edit/rows';
import { StatField } from '@/feature/training/workoutTracker/components/edit/StatField';
import { StatCell } from '@/feature/training/workoutTracker/components/edit/StatInputs';
import type { StatColumn } from '@/feature/training/workoutTracker/components/edit/statColumns';
import { TimerButton } from '@/feature/training/workoutTracker/components/edit/TimerButton';
import { Icon } from '@/ui/images/icon/Icon';
import { Cp } from '@/ui/text/Typography';

const texts = strings.workoutControls;

/**
 * `columns` must have distinct titles within a set, because the title is also the React key of the
 * cell in both lines.
 */
type Props = { row: EditListRow; def: ExerciseDef; columns: StatColumn[] };

/**
 * Mirrors the cells of the value line in `StatGrid`. In a group (`superSetID` above 0) both lines
 * leave out the set number, and without a target time both leave out the timer cell. If just one
 * line dropped a cell, the titles after it would shift away from their values.
 */
const Titles = ({ row, def, columns }: Props) => (
  <View style={styles.line}>
    {!row.superSetID && <Cp style={[styles.set, styles.title]}>{texts.set}</Cp>}
    <Cp style={[styles.previous, styles.title]}>{texts.previousStat}</Cp>
    <View style={styles.columns}>
      {def.targetDetail?.time ? (
        <View style={[styles.timer, styles.target]}>
          <Icon color={colors.neutral[400]} icon={icons.farBullseyeArrow} size={14} />
          <Cp style={styles.title}>{texts.interval}</Cp>
        </View>
      ) : null}
      {columns.map((column) => (
        <StatCell column={column} key={column.title}>
          <Cp numberOfLines={1} style={[styles.title, styles.centred]}>
            {column.title}
          </Cp>
        </StatCell>
      ))}
    </View>
  </View>
);

/** Tells whether a set has column titles. A single exercise has them only at its first set, and a group at each set. */
export const isHeaded = ({ superSetID, setIndex }: EditListRow) => superSetID > 0 || setIndex === 0;

/** A set in the redesigned look, with its values in titled columns. */
export const StatGrid = (props: Props) => {
  const { row, def, columns } = props;
  const { superSetID, setIndex } = row;
  // The returned function takes the position of an input and the number of inputs in this set, so
  // with two columns the calls are `chain(0, 2)` and `chain(1, 2)`.
  const chain = useFocusChain(row);
  // A missing time and a time of 0 both count as no target, here and in `Titles`.
  const time = def.targetDetail?.time;
  return (
    <View style={styles.row}>
      {isHeaded(row) && <Titles {...props} />}
      <View style={[styles.line, styles.values]}>
        {!superSetID && <Cp style={styles.set}>{setIndex + 1}</Cp>}
        <View style={styles.previous}>
          <PastStat row={row} />
        </View>
        <View style={styles.columns}>
          {time ? (
            <View style={styles.timer}>
              <TimerButton text={formatIntervalTimeShort(time)} time={time} />
            </View>
          ) : null}
          {columns.map((column, index) => (
            <StatCell column={column} key={column.title}>
              <StatField chained={chain(index, columns.length)} column={column} placeholder="-" row={row} />
            </StatCell>
          ))}
        </View>
      </View>
    </View>
  );
};

/**
 * Without titles, a row is at least as high as `ITEM_HEIGHT`: the values take 56 - 8 = 48 and the
 * bottom padding adds 8.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  values: { minHeight: ITEM_HEIGHT - 8 },
  title: { color: colors.neutral[400] },
  centred: { textAlign: 'center' },
  set: { width: 24 },
  previous: { width: 76 },
  columns: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8 },
  timer: { width: 62 },
  target: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
