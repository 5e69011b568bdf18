/*
 * Lets the user search the workouts of the library and select some of them for the phase `planID`.
 * The search state is held here, so that the search field and the list use the same `phrase`.
 */
import type { ScreenProps } from '@/common/navigation/types';
import { ImportScreen } from '@/feature/training/workoutLibrary/importing/components/ImportScreen';
import { LibraryWorkouts } from '@/feature/training/workoutLibrary/importing/components/LibraryWorkouts';
import { useWorkoutSearch } from '@/feature/training/workoutLibrary/importing/components/useWorkoutSearch';

export const ImportMasterWorkout = ({ route: { params } }: ScreenProps<'ImportMasterWorkout'>) => {
  const search = useWorkoutSearch();
  return (
    <ImportScreen {...search} planID={params.planID} title={params.title}>
      {(choice) => <LibraryWorkouts {...choice} phrase={search.phrase} />}
    </ImportScreen>
  );
};
