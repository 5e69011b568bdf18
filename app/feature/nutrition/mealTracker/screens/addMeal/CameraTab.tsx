import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openMealDetails, openMealFullDetails } from '@/feature/nutrition/mealTracker/actions/meal';
import { MealCamera } from '@/feature/nutrition/mealTracker/components/camera/MealCamera';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';
import type { MealData } from '@/feature/nutrition/mealTracker/types';

/** Starts a new meal, with or without a photo. */
export const CameraTab = ({ onClose }: MealTabProps) => {
  const dispatch = useDispatch();
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  const open = (meal: MealData) => (isPhotoTracking ? openMealDetails(meal) : openMealFullDetails(meal));
  const beginMeal = (meal: MealData) => dispatch(open(meal));
  return (
    <MealCamera onClose={onClose} onGetPhoto={beginMeal} onSkip={() => beginMeal({})} showCalendar whenLost={open} />
  );
};
