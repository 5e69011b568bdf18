import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useIsFocused } from '@/common/navigation/navigationService';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { workoutBuilderClear } from '@/feature/training/workoutBuilder/actions';

/**
 * The workout that is built on this screen. It is put away when the screen goes, whichever way, and the screen goes when it
 * has none: a trainer who goes on to the next client takes nothing along.
 */
export const useBuiltWorkout = () => {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const workout = useAppSelector((state) => state.workoutBuilder.workout);
  const isGone = !workout.mode;

  // Not when the screen is taken down: a next workout may be open by then.
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(workoutBuilderClear())),
    [dispatch, navigation],
  );
  useEffect(() => {
    if (isGone && isFocused && navigation.isFocused()) dispatch(navigateBack());
  }, [dispatch, navigation, isGone, isFocused]);

  return useWhileLeaving(isGone ? undefined : workout);
};
