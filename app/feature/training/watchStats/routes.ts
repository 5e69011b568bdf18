/*
 * Registers the `AppleWatch` screen, with its module behind a dynamic import.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AppleWatch: { screen: lazyScreen(() => import('./screens/AppleWatch'), 'AppleWatch') },
};
