import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { useAppSelector } from '@/core/store/select';
import { bringBackSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';

/**
 * Gives each screen its own selection of foods, although the store has only one. When the user comes back from another meal,
 * restores the foods that were selected on this screen.
 */
export const useOwnSelection = () => {
  const dispatch = useDispatch();
  const selection = useAppSelector(({ mealTracker }) => mealTracker.foodTracking);
  const own = useRef(selection);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (selection.opening === own.current.opening) own.current = selection;
  }, [selection]);
  const bringBack = useEffectEvent(() => {
    if (selection.opening !== own.current.opening) dispatch(bringBackSelectedFoods(own.current));
  });
  useEffect(() => {
    if (isInFront) bringBack();
  }, [isInFront]);
};
