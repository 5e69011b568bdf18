import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  NutritionGraph: { screen: lazyScreen(() => import('./screens/NutritionGraph'), 'NutritionGraph') },
};
