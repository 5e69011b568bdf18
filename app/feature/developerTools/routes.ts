import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  DeveloperTools: { getComponent: () => require('./screens/DeveloperTools').DeveloperTools },
  RedesignSet: { getComponent: () => require('./screens/RedesignSet').RedesignSet },
};
