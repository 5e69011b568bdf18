import type { Tabs } from './types';

const newUsers = new BroadcastChannel('quillmoor.newUser');

export const tabs: Tabs = {
  inTurn: async (name, work) => navigator.locks.request(`quillmoor.${name}`, work),
  notifyNewUser: () => newUsers.postMessage(null),
  onNewUser(callback) {
    newUsers.onmessage = callback;
  },
};
