import { filesTab, summaryTab } from '@/feature/messenger/components/sidePanel/tabs';
import { SecondaryNavigator } from '@/ui/tabBar/SecondaryNavigator';

/** What clients see of it. */
export const MessengerSidePanelClient = SecondaryNavigator({
  SidePanelProfile: summaryTab,
  SidePanelAttachments: filesTab,
});
