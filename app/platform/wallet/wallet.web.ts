import { alert } from '@/platform/alert/alert';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { Wallet } from './types';

/** Pages have no wallet. The sandbox shows an alert instead of the phone's dialog, so that the whole process can be tested. */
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
