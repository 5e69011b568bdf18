/** Calls for the test of this check. A phone refuses some of them, and others only look as if it would. */
import { requireNativeModule } from 'expo';
import { getIosIdForVendorAsync } from 'expo-application';
import * as Clipboard from 'expo-clipboard';
import { AESSealedData, CryptoDigestAlgorithm, digest } from 'expo-crypto';
import { Platform } from 'react-native';
import { system } from '@/platform/system/system';

/**
 * The rest parameter lets TypeScript accept any number of strings, so `tooMany` compiles.
 */
const getStore = () => requireNativeModule<{ hasStringAsync: (...given: string[]) => void }>('ExpoClipboard');

export const planted = {
  textForBytes: () => AESSealedData.fromCombined('text'),
  // `uncast` strips a cast through `unknown`, so the argument still counts as a string.
  hiddenByCast: () => AESSealedData.fromCombined('text' as unknown as Uint8Array),
  hiddenOnTheWay: () => Clipboard.setStringAsync(5 as unknown as string),
  onIphonesOnly: () => Clipboard.getUrlAsync(),
  inUntypedModule: () => getIosIdForVendorAsync(),
  handedOn: () => Promise.resolve().then(Clipboard.getUrlAsync),
  nowhere: () => requireNativeModule('ExpoClipboard').nowhere(),
  tooMany: () => getStore().hasStringAsync('one', 'two'),

  bytes: () => AESSealedData.fromCombined(new Uint8Array()),
  // On Android, `holds` finds the left side false, so `forEachReached` doesn't visit the call.
  askedBefore: () => system.isIOS && Clipboard.getUrlAsync(),
  askedByLibrary: () => digest(CryptoDigestAlgorithm.SHA256, new Uint8Array()),
  // On Android, `isOthers` skips the `ios` entry, because `default` is the one that applies there.
  chosen: () => Platform.select({ ios: () => Clipboard.getUrlAsync(), default: async () => null })(),
  leftBefore: () => {
    // On Android the taken branch ends in a return, so `forEachReached` stops before the call
    // below.
    if (system.isAndroid) return undefined;
    return Clipboard.getUrlAsync();
  },
};
