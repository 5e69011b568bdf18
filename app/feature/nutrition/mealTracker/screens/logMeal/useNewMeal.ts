import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MealFoodEntry } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { isBeingSaved, useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { setInitialMealTrackingSelected } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { getMealTrackedFoodIds } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import type { MealData } from '@/feature/nutrition/mealTracker/types';

/** What the screen of a new meal holds. Its foods, days and type are in the store, since other screens choose them, too. */
type Held = Required<Pick<MealData, 'time'>> &
  Pick<MealData, 'photo'> & {
    /** The photo that it was opened with. */
    begunWith?: string;
    text: string;
    isPickerOpen: boolean;
    /** As they were sent. */
    foods?: MealFoodEntry[];
  };

const FORM = 'newMeal';

/** A meal that is being written, and how to change it. It is kept until it is logged or discarded, also over a kill. */
export const useNewMeal = ({ photo, time }: MealData) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  // What was begun for one client isn't there for the next.
  const userID = useAppSelector(User.getClientContext);
  const hasFoods = useAppSelector(getMealTrackedFoodIds).length > 0;
  const [begun] = useState<Held>(() => ({
    photo,
    begunWith: photo?.uri,
    time: time ?? dayjs().format(APIDateTimeFormat),
    text: '',
    isPickerOpen: false,
  }));
  // One that waits is gone on with. What is still being sent is another meal than the next photo's.
  const [id] = useState(() => {
    const own = `${userID}_`;
    const waiting = Object.keys(getState().workflowState.byKey).find(
      (name) => name.startsWith(`${FORM}_${own}`) && !isBeingSaved(name),
    );
    return waiting?.slice(`${FORM}_`.length) ?? own + (photo?.uri ?? '');
  });
  const [meal, change, entries] = useWorkflow(FORM, id, begun);
  const [isSaving, press] = useSaving(entries);
  const begin = useEffectEvent(() => {
    if (meal.foods && !hasFoods) dispatch(setInitialMealTrackingSelected(meal.foods));
    // What was refused before is there again, but for its photo where another one has just been taken. Without such, the time is
    // kept all the same: it is that of the beginning, also where nothing else is entered before a kill.
    const isTaken = photo && photo.uri !== meal.begunWith;
    change(isTaken ? { photo, begunWith: photo.uri, time: begun.time } : {});
  });
  useEffect(() => begin(), []);
  return { meal, change, entries, isSaving, press };
};

export type NewMealEditor = ReturnType<typeof useNewMeal>;
