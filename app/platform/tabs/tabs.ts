import type { Tabs } from './types';

export const tabs: Tabs = {
  inTurn: (_name, work) => work(),
  tellNewUser: () => undefined,
  onNewUser: () => undefined,
};
