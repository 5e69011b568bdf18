/*
 * Ties a workout search to the library's list. The hook's result goes to the frame as props and
 * its phrase also to the list, so both follow the same search.
 */
import type { ScreenProps } from '@/common/navigation/types';
import { ImportScreen } from '@/feature/importWorkouts/components/ImportScreen';
import { LibraryWorkouts } from '@/feature/importWorkouts/components/LibraryWorkouts';
import { useWorkoutSearch } from '@/feature/importWorkouts/components/useWorkoutSearch';

export const ImportMasterWorkout = ({ route }: ScreenProps<'ImportMasterWorkout'>) => {
  const search = useWorkoutSearch();
  return (
    <ImportScreen {...search} title={route.params.title}>
      <LibraryWorkouts phrase={search.phrase} />
    </ImportScreen>
  );
};
