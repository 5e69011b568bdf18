import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AllGoals: { screen: lazyScreen(() => import('./screens/AllGoals'), 'AllGoals') },
  FitnessGoal: { screen: lazyScreen(() => import('./screens/FitnessGoal'), 'FitnessGoal') },
  AddGoal: { screen: lazyScreen(() => import('./screens/AddGoal'), 'AddGoal') },
  CustomGoal: { screen: lazyScreen(() => import('./screens/CustomGoal'), 'CustomGoal') },
  WeightGoal: { screen: lazyScreen(() => import('./screens/WeightGoal'), 'WeightGoal') },
  NutritionGoal: { screen: lazyScreen(() => import('./screens/NutritionGoal'), 'NutritionGoal') },
  NutritionGoalType: { screen: lazyScreen(() => import('./screens/GoalType'), 'GoalType') },
  MealTracking: { screen: lazyScreen(() => import('./screens/MealTracking'), 'MealTracking') },
  Macros: { screen: lazyScreen(() => import('./screens/CalorieMacro'), 'CalorieMacro'), options: { title: 'Macros' } },
};
