/*
 * Holds the pickers that change a row's sets, rest, time or target, and turns their results into
 * store actions. `edited` decides which one is visible and `item` receives the result. Circuit
 * workouts are the exception for sets: their number belongs to the whole workout and is stored by
 * an action of its own.
 */
import { useDispatch } from 'react-redux';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { DEFAULT_ROUNDS } from '@/common/workouts/groups';
import { type BuilderItem, WorkoutType } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import {
  type ItemValues,
  workoutBuilderCircuitRounds,
  workoutBuilderUpdateItem,
} from '@/feature/training/workoutBuilder/actions';
import { WorkoutTarget } from '@/feature/training/workoutBuilder/components/WorkoutTarget';
import type { RowAction } from '@/feature/training/workoutBuilder/rowButtons';
import { buildIntervalTarget } from '@/feature/training/workoutBuilder/targetSettings';
import { CardioTarget } from '@/ui/pickers/target/CardioTarget';
import { IntervalPicker } from '@/ui/pickers/target/IntervalPicker';
import { SetPicker } from '@/ui/pickers/target/SetPicker';
import { TextTarget } from '@/ui/pickers/target/TextTarget';

/** The value that an open editor changes. */
export type EditedValue = Exclude<RowAction, 'openExercise' | 'select' | 'ungroup'>;

type Props = {
  type: WorkoutType;
  rounds?: number;
  /** `undefined` if no editor is open. */
  edited?: EditedValue;
  /**
   * The row whose value is edited. Stays set until the editor's closing animation has ended. Missing if the user edits
   * the rounds of a circuit workout, because they don't belong to a row.
   */
  item?: BuilderItem;
  /**
   * Runs when the user cancels, and also before a new value is dispatched.
   */
  onClose: () => void;
};

/** The editors for the values of rows. At most one is open. */
export const RowEditors = ({ type, rounds = DEFAULT_ROUNDS, edited, item, onClose }: Props) => {
  const dispatch = useDispatch();
  const userAge = useAppSelector(User.age);
  const isTrainer = useAppSelector(User.isTrainer);
  const ownUnits = useAppSelector(units);
  // A group has no single exercise, so the target editors aren't rendered for it. This depends on
  // `item` and not on `edited`, which keeps an editor mounted while it closes.
  const exercise = item && item.type !== 'superset' ? item.exercise : undefined;
  const isCircuit = type === WorkoutType.WorkoutCircuit;
  const isInterval = type === WorkoutType.WorkoutInterval;

  // Without an item the editor just closes, because there is no row to update.
  const apply = (values: ItemValues) => {
    onClose();
    if (item) dispatch(workoutBuilderUpdateItem(values, item));
  };
  // In a circuit workout the picked number becomes the rounds of the workout, even if the picker
  // was opened from a row. Elsewhere `{ sets: 4 }` goes to the edited row or group.
  const applySets = ({ sets }: { sets: number }) => {
    if (!isCircuit) return apply({ sets });
    onClose();
    dispatch(workoutBuilderCircuitRounds(sets));
  };
  // Not shown in a circuit workout, where the picker starts from `rounds`.
  const ownSets = item?.type === 'superset' ? item.sets : exercise?.sets;
  // Outside interval workouts both kinds of target open `WorkoutTarget`. In an interval workout
  // `target` opens the text editor and `cardioTarget` the cardio editor.
  const isTarget = edited === 'target' || edited === 'cardioTarget';
  return (
    <>
      <SetPicker
        onApply={applySets}
        onClose={onClose}
        type={edited === 'rounds' || isCircuit ? 'round' : 'set'}
        value={isCircuit ? rounds : ownSets}
        visible={edited === 'sets' || edited === 'rounds'}
      />
      <IntervalPicker onApply={apply} onClose={onClose} visible={edited === 'intervalTime'} />
      <IntervalPicker onApply={apply} onClose={onClose} rest visible={edited === 'restTime'} />
      {exercise && (
        <>
          <TextTarget
            instructions={exercise.description}
            onApply={apply}
            onClose={onClose}
            text={exercise.targetDetail ? exercise.targetDetail.text : exercise.target}
            visible={isInterval && edited === 'target'}
          />
          <CardioTarget
            exerciseID={exercise.id}
            isInterval
            isTrainer={isTrainer}
            onApply={(targetDetail) => apply(buildIntervalTarget(targetDetail, userAge))}
            onClose={onClose}
            targetDetail={exercise.targetDetail}
            units={ownUnits}
            visible={isInterval && edited === 'cardioTarget'}
          />
          <WorkoutTarget item={exercise} onApply={apply} onClose={onClose} visible={!isInterval && isTarget} />
        </>
      )}
    </>
  );
};
