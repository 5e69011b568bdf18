import { lazyScreen } from '@/common/navigation/lazyScreen';
import { strings } from '@/core/strings/strings';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { SIDE_PANEL_ATTACHMENTS, SIDE_PANEL_CLIENTS, SIDE_PANEL_PROFILE } = TEST_ID.NAV_ROUTES;

/* The tabs of a group's side panel. */

export const summaryTab = {
  screen: lazyScreen(() => import('@/feature/community/messenger/screens/MessengerSidePanel'), 'MessengerSidePanel'),
  tabBarLabel: strings.groups.info,
  navigationOptions: { tabBarTestIDProps: { testID: SIDE_PANEL_PROFILE } },
};
export const membersTab = {
  screen: lazyScreen(() => import('@/feature/community/groups/screens/GroupViewMembers'), 'GroupViewMembers'),
  tabBarLabel: strings.groups.members,
  navigationOptions: { tabBarTestIDProps: { testID: SIDE_PANEL_CLIENTS } },
};
export const filesTab = {
  screen: lazyScreen(() => import('@/feature/community/messenger/screens/FilesScreen'), 'FilesScreen'),
  tabBarLabel: strings.messenger.sidePanel.files,
  navigationOptions: { tabBarTestIDProps: { testID: SIDE_PANEL_ATTACHMENTS } },
};
