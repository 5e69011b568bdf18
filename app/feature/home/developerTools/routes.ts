/*
 * Registers the two developer screens by route name, each with a dynamic import and an export
 * name.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  DeveloperTools: { screen: lazyScreen(() => import('./screens/DeveloperTools'), 'DeveloperTools') },
  RedesignSet: { screen: lazyScreen(() => import('./screens/RedesignSet'), 'RedesignSet') },
};
