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
 * The meal that waits for the user is gone on with, whichever way it was named. One that is still being sent is another meal than the
 * next one, which its photo tells from it.
 */
const findMeal = ({ workflowState }: RootState, userID: number, photo = '') => {
  const own = `${NEW_MEAL}_${userID}`;
  const waiting = Object.keys(workflowState.byKey).findLast(
    (name) => (name === own || name.startsWith(`${own}_`)) && !isBeingSaved(name),
  );
  return (waiting ?? (isBeingSaved(own) ? `${own}_${photo}` : own)).slice(NEW_MEAL.length + 1);
};

/** A meal that is being written, and how to change it. It is kept until it is logged or discarded, also over a kill. */
export const useNewMeal = (opened: MealData) => {
  const { photo, time } = opened;
  const { getState } = useStore<RootState>();
  // What was begun for one client isn't there for the next.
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
    // What was refused before is there again, but for its photo where another one has just been taken. Without such, the time is
    // kept all the same: it is that of the beginning, also where nothing else is entered before a kill.
    const isTaken = photo && photo.uri !== meal.begunWith;
    change(isTaken ? { photo, begunWith: photo.uri, time: begun.time } : {});
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also when it is opened again, or for another client, over an open one
  useEffect(() => begin(), [entries, opened]);
  return { meal, change, entries, isSaving, press };
};

export type NewMealEditor = ReturnType<typeof useNewMeal>;
