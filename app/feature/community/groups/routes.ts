import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AddGroup: { screen: lazyScreen(() => import('./screens/AddGroup'), 'AddGroup') },
  GroupViewAll: { screen: lazyScreen(() => import('./screens/GroupsViewAll'), 'GroupsViewAll') },
  GroupViewMembers: { screen: lazyScreen(() => import('./screens/GroupViewMembers'), 'GroupViewMembers') },
  GroupAddNewMembers: { screen: lazyScreen(() => import('./screens/GroupAddNewMembers'), 'GroupAddNewMembers') },
  GroupSettings: { screen: lazyScreen(() => import('./screens/MessengerGroupSettings'), 'MessengerGroupSettings') },
  SubscribeToProgram: { screen: lazyScreen(() => import('./screens/SubscribeToProgram'), 'SubscribeToProgram') },
  SubscribeAsScreen: { screen: lazyScreen(() => import('./screens/SubscribeAsScreen'), 'SubscribeAsScreen') },
  RenameGroup: { screen: lazyScreen(() => import('./screens/RenameGroup'), 'RenameGroup') },
  EditProgramStartDate: { screen: lazyScreen(() => import('./screens/EditProgramStartDate'), 'EditProgramStartDate') },
};
