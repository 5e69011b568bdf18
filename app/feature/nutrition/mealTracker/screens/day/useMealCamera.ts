import { useState } from 'react';
import { useDispatch } from 'react-redux';
import type { LoggedMeal } from '@/common/nutrition/types';
import { retakePhoto } from '@/feature/nutrition/mealTracker/actions/meal';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';

/** Takes a photo for a meal. It replaces the old one. */
export const useMealCamera = (id?: number) => {
  const dispatch = useDispatch();
  const [meal, setMeal] = useState<LoggedMeal>();
  const close = () => setMeal(undefined);
  const retake =
    meal && id !== undefined
      ? ({ photo }: MealPhoto) => retakePhoto({ photo: photo.uri, editedMealData: { id, mealGuid: meal.mealGuid } })
      : undefined;
  const onGetPhoto = (photo: MealPhoto) => {
    if (retake) dispatch(retake(photo));
    close();
  };
  return { open: setMeal, camera: { show: meal !== undefined, onClose: close, onGetPhoto, whenLost: retake } };
};
