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
 * Returns a function that saves a change of an exercise at once. If the save fails, `reopen` is called with the change, so that
 * the user can correct it. If the exercise isn't on screen, this happens the next time it is opened.
 */
export const useExerciseChange = (id: number, reopen: (refused: ExerciseFields) => void) => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [{ sent, isRefused }, hold, entries] = useWorkflow('exerciseChange', String(id), nothing);
  const [isSaving, press] = useSaving(entries);
  // The change is already being sent, so the user can leave without a question. The form is registered only so that an error
  // message can name the exercise.
  useUnsaved(() => false, { entries });

  // A change that was pending when the app was killed gets no response, so offer it again.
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
