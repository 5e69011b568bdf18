import isEqual from 'fast-deep-equal';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import type { FmsExerciseDef, FmsExerciseResult, FmsSide, FmsTest } from '@/feature/progress/fms/types';

type Held = {
  /** The results that have been changed. The others follow the record, which may still be on its way. */
  changed: Partial<Record<FmsTest, FmsExerciseResult>>;
  /** Whose score is being chosen. */
  scoring?: { test: FmsExerciseDef; side: FmsSide };
  /** Which test is being commented on. */
  commenting?: FmsTest;
};
const nothing: Held = { changed: {} };

/** What a trainer is entering for a movement screen. */
export const useFmsForm = (id: string, recorded: FmsExerciseResult[]) => {
  const [{ changed, scoring, commenting }, hold] = useWorkflow('fms', id, nothing);
  const isRecorded = ({ type }: FmsExerciseResult) => recorded.some((result) => result.type === type);
  const exercises = [
    ...recorded.map((result) => changed[result.type] ?? result),
    ...Object.values(changed).filter((result) => !isRecorded(result)),
  ];
  const change = (type: FmsTest, values: Partial<FmsExerciseResult>) => {
    const before = exercises.find((result) => result.type === type);
    hold({
      changed: { ...changed, [type]: { ...before, ...values, type } },
      scoring: undefined,
      commenting: undefined,
    });
  };
  return {
    exercises,
    isDirty: !isEqual(exercises, recorded),
    scoring,
    commenting,
    change,
    pickScore: (test: FmsExerciseDef, side: FmsSide) => hold({ scoring: { test, side } }),
    comment: (test: FmsTest) => hold({ commenting: test }),
    closeDialogs: () => hold({ scoring: undefined, commenting: undefined }),
  };
};
