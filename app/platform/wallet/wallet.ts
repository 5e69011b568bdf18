import { getContentUriAsync } from 'expo-file-system/legacy';
import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import WalletManager from 'react-native-wallet-manager';
import { cachePath, files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { PassOutcome, Wallet } from './types';

/** What comes as a failure and is none. */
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
    // The wallet may read the file later, so it stays. Few say what became of the pass.
    return resultCode === ResultCode.Success ? 'added' : 'declined';
  }
  try {
    // What takes files directly doesn't tell whether the user has agreed.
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
