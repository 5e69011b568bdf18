import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { system } from '@/platform/system/system';
import { untilLast } from '@/platform/untilLast/untilLast';
import type { Brightness } from './types';

let before: number | undefined;

export const brightness: Brightness = {
  raise: untilLast(
    async () => {
      // Many Androids that follow the light can't say how bright they are.
      if (system.isIOS) before = await getBrightnessAsync();
      await setBrightnessAsync(1);
    },
    async () => {
      // Android goes back to following the light around it. A level of its own would stay for as long as the app runs.
      if (system.isAndroid) await restoreSystemBrightnessAsync();
      else if (before !== undefined) await setBrightnessAsync(before);
    },
  ),
};
