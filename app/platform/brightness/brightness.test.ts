import { getBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { brightness } from '@/platform/brightness/brightness';

jest.mock('expo-brightness', () => ({ getBrightnessAsync: jest.fn(), setBrightnessAsync: jest.fn() }));

test('the level from before comes back with the last who needed another one', async () => {
  let level = 0.3;
  jest.mocked(getBrightnessAsync).mockImplementation(async () => level);
  jest.mocked(setBrightnessAsync).mockImplementation(async (next) => {
    level = next;
  });
  const settle = () => new Promise((resolve) => setTimeout(resolve, 10));
  const [letGo, letGoToo] = [brightness.raise(), brightness.raise()];
  await settle();
  expect(level).toBe(1);
  letGo();
  letGo();
  await settle();
  expect(level).toBe(1);
  // The next screen takes over before the phone has answered.
  letGoToo();
  const last = brightness.raise();
  await settle();
  expect(level).toBe(1);
  last();
  await settle();
  expect(level).toBe(0.3);
});
