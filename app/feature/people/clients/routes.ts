import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes = {
  AddClient: { screen: lazyScreen(() => import('./screens/AddClient'), 'AddClient') },
  ContactList: { screen: lazyScreen(() => import('./screens/ContactList'), 'ContactList') },
  ClientFilter: { screen: lazyScreen(() => import('./screens/filter/ClientFilter'), 'ClientFilter') },
  AddFilter: { screen: lazyScreen(() => import('./screens/filter/AddFilter'), 'AddFilter') },
  LocationFilter: { screen: lazyScreen(() => import('./screens/filter/LocationFilter'), 'LocationFilter') },
  TrainerFilter: { screen: lazyScreen(() => import('./screens/filter/TrainerFilter'), 'TrainerFilter') },
  TagFilter: { screen: lazyScreen(() => import('./screens/filter/TagFilter'), 'TagFilter') },
  GroupFilter: { screen: lazyScreen(() => import('./screens/filter/GroupFilter'), 'GroupFilter') },
  ProgramFilter: { screen: lazyScreen(() => import('./screens/filter/ProgramFilter'), 'ProgramFilter') },
  PurchaseFilter: { screen: lazyScreen(() => import('./screens/filter/PurchaseFilter'), 'PurchaseFilter') },
  RoleFilter: { screen: lazyScreen(() => import('./screens/filter/RoleFilter'), 'RoleFilter') },
  ChallengeFilter: { screen: lazyScreen(() => import('./screens/filter/ChallengeFilter'), 'ChallengeFilter') },
} satisfies RouteTable;
