import { crashLogger } from '@/core/errors/crashLogger';
import { crashReporter } from '@/platform/crashReporter/crashReporter';

jest.mock('@/platform/crashReporter/crashReporter', () => ({
  crashReporter: { recordError: jest.fn(), setUserId: jest.fn(), setAttribute: jest.fn(async () => undefined) },
}));
const reporter = jest.mocked(crashReporter);

test.each([
  ['', 'error with empty string reported'],
  ['no answer', 'no answer'],
  [null, 'error is not an instance of Error or string'],
  [new TypeError('own'), 'own'],
])('records %p as an error', (value, message) => {
  crashLogger.recordError(value);
  expect(reporter.recordError).toHaveBeenLastCalledWith(expect.objectContaining({ message }));
});

test('a failing crash reporter causes no error in the app', async () => {
  reporter.setUserId.mockRejectedValue(new Error('no reporter'));
  reporter.setAttribute.mockRejectedValue(new Error('no reporter'));
  await crashLogger.setUserId(12);
  await crashLogger.clearTrackingInfo();
  expect(reporter.setUserId).toHaveBeenCalledWith('12');
  expect(reporter.setAttribute).toHaveBeenCalledWith('clientId', '');
});
