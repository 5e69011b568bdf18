import type { RouteTable } from '@/common/navigation/types';
import { routes as leave } from '@/feature/purchases/membership/screens/leave/routes';
import { routes as overview } from '@/feature/purchases/membership/screens/overview/routes';
import { routes as plans } from '@/feature/purchases/membership/screens/plans/routes';

export const routes: RouteTable = { ...overview, ...plans, ...leave };
