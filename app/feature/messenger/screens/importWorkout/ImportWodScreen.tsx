/*
 * Puts together the workout search, the library list and the header for one thread. Both the
 * layout's `onBack` and the header's back button dispatch the same reset, so either way out clears
 * the choice.
 */
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { resetSelectedWorkout } from '@/feature/importWorkouts/actions';
import { ImportLayout } from '@/feature/importWorkouts/components/ImportLayout';
import { LibraryWorkouts } from '@/feature/importWorkouts/components/LibraryWorkouts';
import { useWorkoutSearch } from '@/feature/importWorkouts/components/useWorkoutSearch';
import { ImportWodHeader } from '@/feature/messenger/screens/importWorkout/ImportWodHeader';

/** Chooses a workout for a thread. */
export const ImportWodScreen = ({ route }: ScreenProps<'ImportWodScreen'>) => {
  const dispatch = useDispatch();
  // One search state feeds both the layout and the list, so what is typed filters what is shown.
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
