import AsyncStorage from '@react-native-async-storage/async-storage';
import { storage } from '@/platform/storage/storage';

test('a text of any length comes back whole, and leaves nothing behind when it shrinks or goes', async () => {
  const long = 'é🙂'.repeat(400_000);
  await storage.set('slice', long);
  expect(await storage.get('slice')).toBe(long);
  expect(await storage.keys()).toEqual(['slice']);
  for (const [, piece] of await AsyncStorage.multiGet(await AsyncStorage.getAllKeys())) {
    expect(piece).not.toMatch(/[\uD800-\uDBFF]$/);
  }

  await storage.set('slice', 'short');
  expect(await storage.get('slice')).toBe('short');
  expect(await AsyncStorage.getAllKeys()).toEqual(['slice']);

  await storage.set('slice', long);
  await storage.remove('slice');
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  expect(await storage.get('slice')).toBeNull();
});
