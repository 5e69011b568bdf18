import { alert } from '@/platform/alert/alert';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { Wallet } from './types';

/** A page has no wallet. In the sandbox an alert stands in for the phone's card, so that all of the way can be seen. */
export const wallet: Wallet = {
  canAddPasses: async () => Boolean(sandbox),
  addPass: () =>
    new Promise((resolve) =>
      alert.show({
        title: 'Add this pass?',
        message: 'On a phone, its wallet shows the pass here.',
        buttons: [
          { text: 'Not Now', style: 'cancel', onPress: () => resolve('declined') },
          { text: 'Add', onPress: () => resolve('added') },
        ],
      }),
    ),
};
