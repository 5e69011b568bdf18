import { Paths } from 'expo-file-system';

/** How many bytes the device has left. Fails where it doesn't tell. */
export const getFreeStorage = async (): Promise<number> => Paths.availableDiskSpace;
