import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { system } from '@/platform/system/system';
import { untilLast } from '@/platform/untilLast/untilLast';
import type { Brightness } from './types';

let before: number | undefined;

export const brightness: Brightness = {
  raise: untilLast(
    async () => {
      // Only read the old brightness on iPhones: many Android phones can't report it while it adjusts automatically.
      if (system.isIOS) before = await getBrightnessAsync();
      await setBrightnessAsync(1);
    },
    async () => {
      // Returns Android to its automatic brightness. A fixed level would stay for as long as the app runs.
      if (system.isAndroid) await restoreSystemBrightnessAsync();
      else if (before !== undefined) await setBrightnessAsync(before);
    },
  ),
};
