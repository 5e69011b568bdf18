import { filesTab, summaryTab } from '@/feature/community/messenger/components/sidePanel/tabs';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

/** What clients see of it. */
export const MessengerSidePanelClient = SecondaryNavigator({
  SidePanelProfile: summaryTab,
  SidePanelAttachments: filesTab,
});
