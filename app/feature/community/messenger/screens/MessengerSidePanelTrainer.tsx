import { filesTab, membersTab, summaryTab } from '@/feature/community/messenger/components/sidePanel/tabs';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

/** All that belongs to a group beside its messages. */
export const MessengerSidePanelTrainer = SecondaryNavigator({
  SidePanelProfile: summaryTab,
  SidePanelClients: membersTab,
  SidePanelAttachments: filesTab,
});
