import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { saveExistingExercise } from '@/feature/training/exerciseLibrary/edit/actions';
import type { ExerciseFields } from '@/feature/training/exerciseLibrary/types';
import { useUnsaved } from '@/ui/form/useUnsaved';

type Held = { sent?: ExerciseFields | null; isRefused?: boolean };
const nothing: Held = {};

/**
 * Gives what saves a change of an exercise at once. `reopen` gets back what was refused, as soon as the exercise is in front: that may
 * be at its next opening.
 */
export const useExerciseChange = (id: number, reopen: (refused: ExerciseFields) => void) => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [{ sent, isRefused }, hold, entries] = useWorkflow('exerciseChange', String(id), nothing);
  const [isSaving, press] = useSaving(entries);
  // What is sent can't be lost. But whoever has left reads which exercise was refused.
  useUnsaved(() => false, { entries });

  // What the end of the app has cut off gets no answer.
  const resume = useEffectEvent(() => {
    if (sent && !isSaving) hold({ isRefused: true });
  });
  useEffect(() => resume(), []);

  const bringBack = useEffectEvent(() => {
    if (sent) reopen(sent);
    hold({ sent: null, isRefused: false });
  });
  useEffect(() => {
    if (isFocused && isRefused) bringBack();
  }, [isFocused, isRefused]);

  return (data: ExerciseFields, seen?: string) =>
    press(() => {
      hold({ sent: data });
      dispatch(saveExistingExercise(id, data, () => hold({ isRefused: true }), seen));
    });
};
