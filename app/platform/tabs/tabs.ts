import type { Tabs } from './types';

export const tabs: Tabs = {
  inTurn: (_name, work) => work(),
  notifyNewUser: () => undefined,
  onNewUser: () => undefined,
};
