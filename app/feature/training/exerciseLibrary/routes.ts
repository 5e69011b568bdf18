import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AddExercise: {
    screen: lazyScreen(() => import('./edit/screens/AddExercise'), 'AddExercise'),
    // Disable the swipe gesture, because it would close the form without asking about unsaved changes.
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
    // Disable the swipe gesture, because only the back button clears the selected exercises.
    options: { gestureEnabled: false },
  },
};
