import { getContentUriAsync } from 'expo-file-system/legacy';
import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import WalletManager from 'react-native-wallet-manager';
import { cachePath, files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { PassOutcome, Wallet } from './types';

/** The results that the library reports as errors. */
const outcomes: Record<string, PassOutcome | undefined> = {
  PASS_ALREADY_EXISTS: 'there',
  USER_CANCELLED: 'declined',
};

const FILE = `${cachePath}/access.pkpass`;
const MAY_READ = 1;

const add = async (): Promise<PassOutcome> => {
  if (system.isAndroid) {
    const { resultCode } = await startActivityAsync('android.intent.action.VIEW', {
      data: await getContentUriAsync(await files.uri(FILE)),
      type: 'application/vnd.apple.pkpass',
      flags: MAY_READ,
    });
    // The wallet may read the file later, so don't delete it. Few wallets report whether the user has accepted the pass.
    return resultCode === ResultCode.Success ? 'added' : 'declined';
  }
  try {
    // The function that takes the data directly doesn't report whether the user has accepted the pass.
    await WalletManager.addPassFromUrl(await files.uri(FILE));
    return 'added';
  } finally {
    await files.remove(FILE);
  }
};

export const wallet: Wallet = {
  canAddPasses: WalletManager.canAddPasses,
  addPass: async (pass) => {
    await files.write(FILE, pass, 'base64');
    try {
      return await add();
    } catch (failure) {
      const outcome = outcomes[(failure as { code?: string }).code ?? ''];
      if (!outcome) throw failure;
      return outcome;
    }
  },
};
