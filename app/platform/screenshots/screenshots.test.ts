import { requireNativeModule } from 'expo';
import { screenshots } from './screenshots';

jest.mock('expo', () => ({ requireNativeModule: jest.fn() }));
jest.mock('expo-screen-capture', () => ({ addScreenshotListener: () => ({ remove: () => undefined }) }));

test('the app stays hidden between two screens that block screenshots, and is visible again after the last', async () => {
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
