/*
 * Maps the messenger's route names to screens that load through dynamic imports. The second
 * argument of `lazyScreen` is the name of the module's export, so renaming an export means
 * changing it here too.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const openPanel = () => import('./screens/MessengerSidePanelTrainer');

/**
 * The keys must match the names used when navigating.
 */
export const routes: RouteTable = {
  MessengerThreadV4: { screen: lazyScreen(() => import('./screens/MessengerThreadV4'), 'MessengerThreadV4') },
  GroupThreadV4: { screen: lazyScreen(() => import('./screens/GroupThreadV4'), 'GroupThreadV4') },
  CommentFileScreen: {
    screen: lazyScreen(() => import('./screens/preview/CommentFileScreen'), 'CommentFileScreen'),
  },
  MessengerSidePanelTrainer: { screen: lazyScreen(openPanel, 'MessengerSidePanelTrainer') },
  MessengerSidePanelClient: { screen: lazyScreen(() => import('./screens/MessengerSidePanel'), 'MessengerSidePanel') },
};
