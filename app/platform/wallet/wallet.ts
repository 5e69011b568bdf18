import WalletManager from 'react-native-wallet-manager';
import { cachePath, files } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { Wallet } from './types';

export const wallet: Wallet = {
  canAddPasses: WalletManager.canAddPasses,
  addPass: async (pass) => {
    if (system.isAndroid) return WalletManager.addPassToGoogleWallet(pass);
    const file = `${cachePath}/access.pkpass`;
    await files.write(file, pass, 'base64');
    try {
      // What takes files directly doesn't tell whether the user has agreed.
      await WalletManager.addPassFromUrl(await files.uri(file));
    } finally {
      await files.remove(file);
    }
  },
};
