/*
 * Maps three route names to lazily loaded screens; two share MoreScreen, which picks the layout
 * itself.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const screen = lazyScreen(() => import('./screens/MoreScreen'), 'MoreScreen');

export const routes: RouteTable = {
  MoreScreen: { screen },
  LiteAppMore: { screen },
  MoreReimagine: { screen: lazyScreen(() => import('./screens/MoreClientReimagine'), 'MoreClientReimagine') },
};
