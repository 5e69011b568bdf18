import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useIsFocused } from '@/common/navigation/navigationService';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { workoutBuilderClear } from '@/feature/training/workoutBuilder/actions';

/**
 * Returns the workout in the builder. Clears it when the screen closes. Closes the screen if there is no workout, for example
 * after the trainer has selected another client.
 */
export const useBuiltWorkout = () => {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const workout = useAppSelector((state) => state.workoutBuilder.workout);
  const isGone = !workout.mode;

  // Clear the workout at "beforeRemove" and not at the unmount, because another workout may already be in the builder by then.
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(workoutBuilderClear())),
    [dispatch, navigation],
  );
  useEffect(() => {
    if (isGone && isFocused && navigation.isFocused()) dispatch(navigateBack());
  }, [dispatch, navigation, isGone, isFocused]);

  return useWhileLeaving(isGone ? undefined : workout);
};
