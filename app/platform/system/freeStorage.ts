import { Paths } from 'expo-file-system';

/** The free storage of the device, in bytes. Rejects if the device doesn't report it. */
export const getFreeStorage = async (): Promise<number> => Paths.availableDiskSpace;
