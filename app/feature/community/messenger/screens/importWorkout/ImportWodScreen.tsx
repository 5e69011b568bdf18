import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { ImportWodHeader } from '@/feature/community/messenger/screens/importWorkout/ImportWodHeader';
import { resetSelectedWorkout } from '@/feature/training/workoutLibrary/importing/actions';
import { ImportLayout } from '@/feature/training/workoutLibrary/importing/components/ImportLayout';
import { LibraryWorkouts } from '@/feature/training/workoutLibrary/importing/components/LibraryWorkouts';
import { useWorkoutSearch } from '@/feature/training/workoutLibrary/importing/components/useWorkoutSearch';

/** Chooses a workout for a thread. */
export const ImportWodScreen = ({ route }: ScreenProps<'ImportWodScreen'>) => {
  const dispatch = useDispatch();
  const search = useWorkoutSearch();
  return (
    <ImportLayout
      {...search}
      header={<ImportWodHeader threadId={route.params.threadId} />}
      onBack={() => dispatch(resetSelectedWorkout())}
    >
      <LibraryWorkouts phrase={search.phrase} single />
    </ImportLayout>
  );
};
