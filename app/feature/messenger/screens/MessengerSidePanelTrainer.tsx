/*
 * Builds the tabbed side panel for trainers, with the profile first and the group's members
 * second. Each tab loads its screen lazily and carries a test id, which UI tests can use to find
 * it.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { SecondaryNavigator } from '@/ui/tabBar/SecondaryNavigator';
import { TEST_ID } from '@/ui/testID/testID';

const { SIDE_PANEL_CLIENTS, SIDE_PANEL_PROFILE } = TEST_ID.NAV_ROUTES;

/** All that belongs to a group beside its messages. */
export const MessengerSidePanelTrainer = SecondaryNavigator({
  SidePanelProfile: {
    screen: lazyScreen(() => import('./MessengerSidePanel'), 'MessengerSidePanel'),
    navigationOptions: { tabBarTestIDProps: { testID: SIDE_PANEL_PROFILE } },
  },
  SidePanelClients: {
    screen: lazyScreen(() => import('@/feature/usergroups/screens/GroupViewMembers'), 'GroupViewMembers'),
    navigationOptions: { tabBarTestIDProps: { testID: SIDE_PANEL_CLIENTS } },
  },
});
