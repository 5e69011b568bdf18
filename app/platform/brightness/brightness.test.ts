import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { brightness } from '@/platform/brightness/brightness';
import { system } from '@/platform/system/system';

jest.mock('expo-brightness', () => ({
  getBrightnessAsync: jest.fn(),
  restoreSystemBrightnessAsync: jest.fn(),
  setBrightnessAsync: jest.fn(),
}));
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));

test('the previous brightness returns after the last release', async () => {
  let level = 0.3;
  jest.mocked(getBrightnessAsync).mockImplementation(async () => level);
  jest.mocked(setBrightnessAsync).mockImplementation(async (next) => {
    level = next;
  });
  const [letGo, letGoToo] = [brightness.raise(), brightness.raise()];
  await settle();
  expect(level).toBe(1);
  letGo();
  letGo();
  await settle();
  expect(level).toBe(1);
  // The next screen raises the brightness before the phone has restored it.
  letGoToo();
  const last = brightness.raise();
  await settle();
  expect(level).toBe(1);
  last();
  await settle();
  expect(level).toBe(0.3);
});

test("raises the brightness on an Android phone that can't report its level", async () => {
  jest.replaceProperty(system, 'isIOS', false);
  jest.replaceProperty(system, 'isAndroid', true);
  jest.mocked(getBrightnessAsync).mockRejectedValue(new Error('screen_auto_brightness_adj'));
  jest.mocked(setBrightnessAsync).mockClear();
  const letGo = brightness.raise();
  await settle();
  expect(setBrightnessAsync).toHaveBeenLastCalledWith(1);
  letGo();
  await settle();
  expect(restoreSystemBrightnessAsync).toHaveBeenCalledTimes(1);
});
