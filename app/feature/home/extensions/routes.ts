/*
 * Registers the extension tokens screen as a route, with its module imported dynamically.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ExtensionTokens: { screen: lazyScreen(() => import('./screens/ExtensionTokensScreen'), 'ExtensionTokensScreen') },
};
