import { useDispatch } from 'react-redux';
import type { RouteParams } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { selectSearchExercise } from '@/feature/training/workoutBuilder/actions';
import { workoutDirectSubstitute } from '@/feature/training/workoutTracker/actions';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { NavbarText } from '@/ui/navbar/NavbarText';

const { add, added, substitute } = strings.manageExercise;

/** A button that adds the exercise to a workout. Hidden if the screen wasn't opened to select an exercise. */
export const SelectItem = ({ id, selectable, singleChoice, workoutId, exerciseExId }: RouteParams<'ExerciseEdit'>) => {
  const dispatch = useDispatch();
  const isSelected = useAppSelector((state) => state.workoutBuilder.search.selected.includes(id));
  if (!selectable) return null;
  const select = () =>
    dispatch(
      singleChoice ? workoutDirectSubstitute(id, exerciseExId, workoutId) : selectSearchExercise(id, singleChoice),
    );
  if (isSelected) {
    return <NavbarText disabled testID={TEST_ID.NAV_BAR.ADDED} text={singleChoice ? substitute : added} />;
  }
  return <NavbarText onPress={select} testID={TEST_ID.NAV_BAR.ADD} text={singleChoice ? substitute : add} />;
};
