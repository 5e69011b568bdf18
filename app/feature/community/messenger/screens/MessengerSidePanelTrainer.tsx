import { filesTab, membersTab, summaryTab } from '@/feature/community/messenger/components/sidePanel/tabs';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

/** The side panel of a group's thread, with the tabs for trainers. */
export const MessengerSidePanelTrainer = SecondaryNavigator({
  SidePanelProfile: summaryTab,
  SidePanelClients: membersTab,
  SidePanelAttachments: filesTab,
});
