/** Calls for the check's own test: what a phone refuses, and what only looks like it. */
import { requireNativeModule } from 'expo';
import * as Clipboard from 'expo-clipboard';
import { AESSealedData } from 'expo-crypto';
import { system } from '@/platform/system/system';

const getStore = () => requireNativeModule<{ hasStringAsync: (...given: string[]) => void }>('ExpoClipboard');

export const planted = {
  textForBytes: () => AESSealedData.fromCombined('text'),
  hiddenByCast: () => AESSealedData.fromCombined('text' as unknown as Uint8Array),
  onIphonesOnly: () => Clipboard.getUrlAsync(),
  nowhere: () => requireNativeModule('ExpoClipboard').nowhere(),
  tooMany: () => getStore().hasStringAsync('one', 'two'),

  bytes: () => AESSealedData.fromCombined(new Uint8Array()),
  askedBefore: () => system.isIOS && Clipboard.getUrlAsync(),
  leftBefore: () => {
    if (system.isAndroid) return undefined;
    return Clipboard.getUrlAsync();
  },
};
