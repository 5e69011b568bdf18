import { isIOS } from '../engine/world';
import { ask } from './alerts';
import { resolving } from './anything';

/* The phone's wallet, which asks its user about each pass. */

const add = () =>
  new Promise<void>((resolve, reject) => {
    const code = isIOS ? 'USER_CANCELLED' : 'RESULT_CANCELED';
    ask('Add this pass?', undefined, [
      { text: 'Not Now', press: () => reject(Object.assign(new Error('The pass was declined'), { code })) },
      { text: 'Add', press: resolve },
    ]);
  });

export const wallet = { canAddPasses: resolving(true), addPassFromUrl: add, addPassToGoogleWallet: add };
