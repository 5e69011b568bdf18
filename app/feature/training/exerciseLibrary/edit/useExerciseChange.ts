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
 * Returns a function that saves a change of an exercise at once. If the save fails, calls `reopen` with the change, so
 * that the user can correct it. If the user has left the exercise, `reopen` is called when they open it again.
 */
export const useExerciseChange = (id: number, reopen: (refused: ExerciseFields) => void) => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [{ sent, isRefused }, hold, entries] = useWorkflow('exerciseChange', String(id), nothing);
  const [isSaving, press] = useSaving(entries);
  // Never ask about unsaved changes here, because each change is sent at once. `useUnsaved` is called only so that an
  // error message can name the exercise.
  useUnsaved(() => false, { entries });

  // If the app was killed while a change was being sent, the result is unknown. So let the user send the change again.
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
