import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  PhaseList: { screen: lazyScreen(() => import('./screens/PhaseList'), 'PhaseList') },
  editPlan: { screen: lazyScreen(() => import('./screens/EditPlan'), 'EditPlan') },
  OnDemandFilter: { screen: lazyScreen(() => import('./screens/OnDemandFilter'), 'OnDemandFilter') },
};
