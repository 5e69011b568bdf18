import type { Tab, TabTable } from '@/ui/tabs/bar/types';

/** Returns the tabs that the bar shows, in their order. */
export const presentTabs = (tabs: TabTable) =>
  Object.entries(tabs).filter((entry): entry is [string, Tab] => Boolean(entry[1] && !entry[1].disable));
