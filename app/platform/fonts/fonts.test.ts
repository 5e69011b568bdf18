/*
 * Checks that `loadFonts` resolves although one face is rejected.
 */
import { loadAsync } from 'expo-font';
import { loadFonts } from '@/platform/fonts/fonts';

jest.mock('expo-font', () => ({ loadAsync: jest.fn() }));

test('a font that fails to load stops neither the other fonts nor the start', async () => {
  jest.mocked(loadAsync).mockImplementation(async (name) => {
    // Fails the first face of the list; `Mulish-Black`, the last one, must still be requested.
    if (name === 'BrandonText-Regular') throw new Error('no such file');
  });
  await expect(loadFonts()).resolves.toBeUndefined();
  expect(jest.mocked(loadAsync).mock.calls.map(([name]) => name)).toContain('Mulish-Black');
});
