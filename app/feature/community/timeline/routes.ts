import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  TimelineFilter: { screen: lazyScreen(() => import('./screens/filter/TimelineFilter'), 'TimelineFilter') },
  TimelineFilterAdditional: {
    screen: lazyScreen(() => import('./screens/filter/AdditionalFilter'), 'AdditionalFilter'),
  },
  TimelineFilterEvents: { screen: lazyScreen(() => import('./screens/filter/CategoryFilter'), 'CategoryFilter') },
  TimelineFilterLocations: { screen: lazyScreen(() => import('./screens/filter/LocationsFilter'), 'LocationsFilter') },
  TimelineFilterMissedWorkouts: {
    screen: lazyScreen(() => import('./screens/filter/MissedWorkoutsFilter'), 'MissedWorkoutsFilter'),
  },
  TimelineFilterView: { screen: lazyScreen(() => import('./screens/filter/ViewFilter'), 'ViewFilter') },
};
