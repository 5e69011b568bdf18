import { ask } from './alerts';
import { resolving } from './anything';

/* The phone's wallet, which asks the user before it adds a pass. */

const askForPass = () =>
  new Promise<boolean>((resolve) =>
    ask('Add this pass?', undefined, [
      { text: 'Not Now', press: () => resolve(false) },
      { text: 'Add', press: () => resolve(true) },
    ]),
  );

export const wallet = {
  canAddPasses: resolving(true),
  addPassFromUrl: async () => {
    if (!(await askForPass())) throw Object.assign(new Error('The pass was declined'), { code: 'USER_CANCELLED' });
  },
};

/** Opens other apps on Android. The only one here is the wallet, which opens files with passes. */
export const otherApps = {
  startActivity: async (action: string, { data = '', type }: { data?: string; type?: string }) => {
    if (
      action !== 'android.intent.action.VIEW' ||
      type !== 'application/vnd.apple.pkpass' ||
      !data.startsWith('content:')
    )
      throw new Error(`No Activity found to handle ${action} ${data} ${type}`);
    return { resultCode: (await askForPass()) ? -1 : 0 };
  },
};
