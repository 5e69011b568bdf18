import { File, Paths } from 'expo-file-system';
import { readAsStringAsync } from 'expo-file-system/legacy';
import { system } from '@/platform/system/system';

/** Reads an animation file that was installed with the app. */
export const readLottie = async (name: string): Promise<string> =>
  system.isIOS ? new File(Paths.bundle, name).text() : readAsStringAsync(`asset:///${name}`);
