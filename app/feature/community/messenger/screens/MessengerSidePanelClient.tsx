import { filesTab, summaryTab } from '@/feature/community/messenger/components/sidePanel/tabs';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

/** The side panel of a group's thread, with the tabs for clients. */
export const MessengerSidePanelClient = SecondaryNavigator({
  SidePanelProfile: summaryTab,
  SidePanelAttachments: filesTab,
});
