import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Units from '@/common/units/units';
import { hasInlineRest } from '@/common/workouts/exercises';
import { type ExerciseDef, RECORD_TYPES } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { CardioStat } from '@/feature/training/workoutTracker/components/edit/CardioStat';
import { PastStat } from '@/feature/training/workoutTracker/components/edit/PastStat';
import { RestItem } from '@/feature/training/workoutTracker/components/edit/RestItem';
import { RowFrame } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import { type EditListRow, ITEM_HEIGHT } from '@/feature/training/workoutTracker/components/edit/rows';
import { SetTitle } from '@/feature/training/workoutTracker/components/edit/SetTitle';
import { isHeaded, StatGrid } from '@/feature/training/workoutTracker/components/edit/StatGrid';
import { StatInputs } from '@/feature/training/workoutTracker/components/edit/StatInputs';
import {
  getCardioLines,
  type StatColumn,
  statColumns,
} from '@/feature/training/workoutTracker/components/edit/statColumns';
import { TargetTimerLayout } from '@/feature/training/workoutTracker/components/edit/TargetTimerLayout';
import { useExercise, useWorkoutType } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';

type StatProps = { row: EditListRow; def: ExerciseDef };

const Cardio = ({ row, def }: StatProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const lines = getCardioLines(def.id, useAppSelector(Units.units));
  return (
    <View style={[styles.cardio, allowTotalRedesign && styles.redesigned]}>
      <TargetTimerLayout {...row} leading={<SetTitle {...row} />} />
      <CardioStat lines={lines} row={row} />
    </View>
  );
};

const ClassicStat = ({ row, def, columns }: StatProps & { columns: StatColumn[] }) => {
  const hasTarget = Boolean(def.targetDetail?.time);
  const title = <SetTitle {...row} />;
  return (
    <>
      {hasTarget && <TargetTimerLayout {...row} leading={title} />}
      <View style={styles.values}>
        {hasTarget ? <View style={styles.blank} /> : title}
        <StatInputs columns={columns} row={row} />
        <View style={styles.previous}>
          <PastStat row={row} />
        </View>
      </View>
    </>
  );
};

/** The inputs for the results of a set. */
export const ExerciseStat = memo(function ExerciseStat(row: EditListRow) {
  const def = useExercise(row)?.def;
  const type = useWorkoutType(row);
  const units = useAppSelector(Units.units);
  const { allowTotalRedesign } = useFeatureFlags();
  if (!def || !type) return null;

  const isCardio = def.recordType === RECORD_TYPES.CARDIO;
  const columns = statColumns[def.recordType](units);
  // Show the rest here only in the redesigned look. In the classic look, it has its own row.
  const restTime =
    allowTotalRedesign && isHeaded(row) && hasInlineRest(type, def.recordType) ? def.restTime : undefined;
  return (
    <RowFrame row={row}>
      {!!restTime && (
        <View style={styles.rest}>
          <RestItem
            inline
            restTime={restTime}
            superSetID={row.superSetID}
            testID={TEST_ID.WORKOUT_TRACKER.INLINE_REST}
          />
        </View>
      )}
      {isCardio && <Cardio def={def} row={row} />}
      {!isCardio && allowTotalRedesign && <StatGrid columns={columns} def={def} row={row} />}
      {!isCardio && !allowTotalRedesign && <ClassicStat columns={columns} def={def} row={row} />}
      {(isCardio || !allowTotalRedesign) && <ListDivider offset={row.superSetID ? 0 : 44} />}
    </RowFrame>
  );
});

const styles = StyleSheet.create({
  rest: { paddingHorizontal: 16 },
  cardio: { paddingVertical: 8 },
  redesigned: { paddingLeft: 8 },
  values: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: ITEM_HEIGHT, paddingRight: 12 },
  blank: { width: 52 },
  previous: { width: 76, alignItems: 'flex-end' },
});
