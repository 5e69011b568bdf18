import { useEffect, useEffectEvent, useMemo } from 'react';
import { useStore } from 'react-redux';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as User from '@/common/user/selectors';
import { isBeingSaved, useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import type { NewMeal } from '@/feature/nutrition/mealTracker/newMeal';
import { type MealData, NEW_MEAL } from '@/feature/nutrition/mealTracker/types';

/**
 * Returns the key under which the form's entries are stored. An unfinished meal keeps its key, so that the form continues it.
 * If the last meal is still being sent, the next one needs another key, which contains its photo.
 */
const findMeal = ({ workflowState }: RootState, userID: number, photo = '') => {
  const own = `${NEW_MEAL}_${userID}`;
  const waiting = Object.keys(workflowState.byKey).findLast(
    (name) => (name === own || name.startsWith(`${own}_`)) && !isBeingSaved(name),
  );
  return (waiting ?? (isBeingSaved(own) ? `${own}_${photo}` : own)).slice(NEW_MEAL.length + 1);
};

/**
 * Returns the new meal and functions to change it. Its entries are kept until it is logged or discarded, also after a kill of
 * the app.
 */
export const useNewMeal = (opened: MealData) => {
  const { photo, time } = opened;
  const { getState } = useStore<RootState>();
  // Each client has a separate new meal.
  const userID = useAppSelector(User.getClientContext);
  const begun = useMemo<NewMeal>(
    () => ({
      photo,
      begunWith: photo?.uri,
      time: time ?? dayjs().format(APIDateTimeFormat),
      text: '',
      isPickerOpen: false,
    }),
    [photo, time],
  );
  const [meal, change, entries] = useWorkflow(NEW_MEAL, findMeal(getState(), userID, photo?.uri), begun);
  const [isSaving, press] = useSaving(entries);
  const begin = useEffectEvent(() => {
    // If the user has taken a new photo, it replaces the photo of the unfinished meal. Otherwise `change({})` changes nothing,
    // but stores the meal, so that its start time survives a kill of the app.
    const isTaken = photo && photo.uri !== meal.begunWith;
    change(isTaken ? { photo, begunWith: photo.uri, time: begun.time } : {});
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also runs when the screen is opened again or for another client
  useEffect(() => begin(), [entries, opened]);
  return { meal, change, entries, isSaving, press };
};

export type NewMealEditor = ReturnType<typeof useNewMeal>;
