/*
 * Maps three route names to one screen, required when `getComponent` is called.
 */
import type { RouteTable } from '@/common/navigation/types';

const getComponent = () => require('./screens/MoreScreen').MoreScreen;

export const routes: RouteTable = {
  MoreScreen: { getComponent },
  MoreReimagine: { getComponent },
  LiteAppMore: { getComponent },
};
