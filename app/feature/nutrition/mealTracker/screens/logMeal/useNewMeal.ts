import { useEffect, useState } from 'react';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as User from '@/common/user/selectors';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import type { MealData } from '@/feature/nutrition/mealTracker/types';

/** What the screen of a new meal holds. Its foods, days and type are in the store, since other screens choose them, too. */
type Held = Required<Pick<MealData, 'time'>> & Pick<MealData, 'photo'> & { text: string; isPickerOpen: boolean };

/** A meal that is being written, and how to change it. It is kept until it is logged or discarded, also over a kill. */
export const useNewMeal = ({ photo, time }: MealData) => {
  // What was begun for one client isn't there for the next.
  const [userID] = useState(useAppSelector(User.getClientContext));
  const [begun] = useState<Held>(() => ({
    photo,
    time: time ?? dayjs().format(APIDateTimeFormat),
    text: '',
    isPickerOpen: false,
  }));
  const [meal, change] = useWorkflow('newMeal', String(userID), begun);
  // Its time is that of its beginning, also where nothing else is entered before a kill.
  useEffect(() => change({}), [change]);
  return { meal, change };
};

export type NewMealEditor = ReturnType<typeof useNewMeal>;
