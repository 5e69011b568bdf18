/*
 * Holds the selected workout of the import screen and connects the three parts that need it. The
 * search hook supplies the layout and the phrase for the list, the list reports presses through
 * `choose`, and the header gets the id to continue with. The selection is local state, so it is
 * gone when the screen unmounts.
 */
import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { ImportWodHeader } from '@/feature/community/messenger/screens/importWorkout/ImportWodHeader';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { ImportLayout } from '@/feature/training/workoutLibrary/importing/components/ImportLayout';
import { LibraryWorkouts } from '@/feature/training/workoutLibrary/importing/components/LibraryWorkouts';
import { useWorkoutSearch } from '@/feature/training/workoutLibrary/importing/components/useWorkoutSearch';

/** Lets the user select a workout to share in a thread. */
export const ImportWodScreen = ({ route }: ScreenProps<'ImportWodScreen'>) => {
  const dispatch = useDispatch();
  const search = useWorkoutSearch();
  const [chosen, setChosen] = useState<PlanWorkout>();
  // A second press on the same workout clears the selection: 5, then 5 again gives undefined, then
  // 7 gives 7. The updater reads the last value itself, so the callback never changes.
  const choose = useCallback(
    (workout: PlanWorkout) => setChosen((last) => (last?.id === workout.id ? undefined : workout)),
    [],
  );
  return (
    <ImportLayout
      {...search}
      header={<ImportWodHeader threadId={route.params.threadId} workoutId={chosen?.id} />}
      onBack={() => dispatch(navigateBack())}
    >
      <LibraryWorkouts chosen={chosen ? [chosen] : []} onChoose={choose} phrase={search.phrase} />
    </ImportLayout>
  );
};
