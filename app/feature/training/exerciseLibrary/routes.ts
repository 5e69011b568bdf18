import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AddExercise: {
    screen: lazyScreen(() => import('./edit/screens/AddExercise'), 'AddExercise'),
    // The form asks before it closes, which the swipe gesture would skip.
    options: { title: 'New exercise', gestureEnabled: false },
  },
  ExerciseEdit: {
    screen: lazyScreen(() => import('./edit/screens/ExerciseEdit'), 'ExerciseEdit'),
    options: { title: 'Exercise' },
  },
  ExerciseTags: { screen: lazyScreen(() => import('./edit/screens/ExerciseTags'), 'ExerciseTags') },
  ExerciseSearch: { screen: lazyScreen(() => import('./screens/ExerciseSearch'), 'ExerciseSearch') },
  ExerciseRefine: { screen: lazyScreen(() => import('./screens/ExerciseRefine'), 'ExerciseRefine') },
  SearchBuilderExercises: {
    screen: lazyScreen(() => import('./screens/SearchBuilderExercises'), 'SearchBuilderExercises'),
    // The back button also clears the selected exercises, which the swipe gesture would skip.
    options: { gestureEnabled: false },
  },
};
