import { requireNativeModule } from 'expo';
import { screenshots } from './screenshots';

jest.mock('expo', () => ({ requireNativeModule: jest.fn() }));
jest.mock('expo-screen-capture', () => ({ addScreenshotListener: () => ({ remove: () => undefined }) }));

test('from one pass to the next the app stays hidden once, and can be photographed after the last', async () => {
  const phone = { hide: jest.fn(async () => undefined), show: jest.fn(async () => undefined) };
  jest.mocked(requireNativeModule).mockReturnValue(phone);
  const settle = () => new Promise(setImmediate);
  const first = screenshots.block(jest.fn());
  await settle();
  const second = screenshots.block(jest.fn());
  first();
  await settle();
  expect([phone.hide.mock.calls.length, phone.show.mock.calls.length]).toEqual([1, 0]);
  second();
  await settle();
  expect(phone.show).toHaveBeenCalledTimes(1);
});
