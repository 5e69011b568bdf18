import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts by key, kept on the device until they are removed. Anything here can fail, and says so. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text),
  remove: (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
  keys: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
};
