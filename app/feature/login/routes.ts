import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  LoginScreen: { getComponent: () => require('./screens/Login').Login },
  Tos: { getComponent: () => require('./screens/Tos').Tos },
};
