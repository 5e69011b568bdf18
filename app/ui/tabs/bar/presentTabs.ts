import type { Tab, TabTable } from '@/ui/tabs/bar/types';

/** Returns the tabs that aren't disabled, in the order of the bar. */
export const presentTabs = (tabs: TabTable) =>
  Object.entries(tabs).filter((entry): entry is [string, Tab] => Boolean(entry[1] && !entry[1].disable));
