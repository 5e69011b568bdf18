/*
 * Maps route names to screens, each loaded through its own dynamic import, with the name of the
 * screen passed along to lazyScreen. The keys are the names to navigate by and may differ from the
 * screen's own name: PreviewHabit opens ViewHabit, and AddPortionGuides opens AddNutritionGuides.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  HabitList: { screen: lazyScreen(() => import('./screens/HabitList'), 'HabitList') },
  AddCustomHabit: { screen: lazyScreen(() => import('./screens/AddCustomHabit'), 'AddCustomHabit') },
  AddPortionGuides: { screen: lazyScreen(() => import('./screens/AddNutritionGuides'), 'AddNutritionGuides') },
  PreviewHabit: { screen: lazyScreen(() => import('./screens/ViewHabit'), 'ViewHabit') },
  QuillmoorHabit: { screen: lazyScreen(() => import('./screens/QuillmoorHabit'), 'QuillmoorHabit') },
  UpcomingHabits: { screen: lazyScreen(() => import('./screens/UpcomingHabits'), 'UpcomingHabits') },
  PastHabitsGoals: { screen: lazyScreen(() => import('./screens/PastHabitsGoals'), 'PastHabitsGoals') },
  ProgressCalendar: { screen: lazyScreen(() => import('./screens/ProgressCalendar'), 'ProgressCalendar') },
};
