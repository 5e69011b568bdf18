import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ResetPassword: { getComponent: () => require('./screens/ResetPassword').ResetPassword },
};
