import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  CustomForm: { screen: lazyScreen(() => import('./screens/CustomFormScreen'), 'CustomFormScreen') },
  DailyCustomForm: { screen: lazyScreen(() => import('./screens/DailyCustomFormScreen'), 'DailyCustomFormScreen') },
};
