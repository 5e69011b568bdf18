import WalletManager from 'react-native-wallet-manager';
import { cachePath, files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { PassOutcome, Wallet } from './types';

/** What comes as a failure and is none. */
const outcomes: Record<string, PassOutcome | undefined> = {
  PASS_ALREADY_EXISTS: 'there',
  RESULT_CANCELED: 'declined',
  USER_CANCELLED: 'declined',
};

const add = async (pass: string) => {
  if (system.isAndroid) return WalletManager.addPassToGoogleWallet(pass);
  const file = `${cachePath}/access.pkpass`;
  await files.write(file, pass, 'base64');
  try {
    // What takes files directly doesn't tell whether the user has agreed.
    await WalletManager.addPassFromUrl(await files.uri(file));
  } finally {
    await files.remove(file);
  }
};

export const wallet: Wallet = {
  canAddPasses: WalletManager.canAddPasses,
  addPass: async (pass) => {
    try {
      await add(pass);
      return 'added';
    } catch (failure) {
      const outcome = outcomes[(failure as { code?: string }).code ?? ''];
      if (!outcome) throw failure;
      return outcome;
    }
  },
};
