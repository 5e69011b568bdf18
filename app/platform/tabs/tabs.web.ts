import type { Tabs } from './types';

const signOuts = new BroadcastChannel('quillmoor.signOut');

export const tabs: Tabs = {
  inTurn: async (name, work) => navigator.locks.request(`quillmoor.${name}`, work),
  tellSignOut: () => signOuts.postMessage(null),
  onSignOut(callback) {
    signOuts.onmessage = callback;
  },
};
