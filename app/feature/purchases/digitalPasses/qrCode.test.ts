import { act, renderHook } from '@testing-library/react-native';
import { readServerClock } from '@/core/server/serverClock';
import { useRenewedTime } from '@/feature/purchases/digitalPasses/components/useRenewedTime';
import { getBarcodeTime, getFormattedQRCode } from '@/feature/purchases/digitalPasses/qrCode';
import { appState } from '@/platform/appState/appState';

const start = Date.parse('2027-01-01T00:30:05Z');

test("the code contains the member's number, the kind of device and the time in UTC", () => {
  expect(getFormattedQRCode('2100001', start, 'Tablet')).toBe('2100001/mobile/01012027-003005');
  expect(getFormattedQRCode('', start, 'Other')).toBe('/watch/01012027-003005');
  expect([undefined, 0, 2].map(getBarcodeTime)).toEqual([40_000, 40_000, 120_000]);
});

test('makes a new code when the old one expires, also right after the phone slept and no timer ran', () => {
  jest.useFakeTimers({ now: start });
  let wake = (_state: string) => {};
  jest.spyOn(appState, 'listen').mockImplementation((listener) => {
    wake = listener;
    return () => undefined;
  });
  const { result } = renderHook(() => useRenewedTime(40_000, true));
  act(() => jest.advanceTimersByTime(39_000));
  expect(result.current).toEqual({ madeAt: start, left: 1000 });
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toEqual({ madeAt: start + 40_000, left: 40_000 });

  const morning = start + 8 * 3_600_000;
  jest.setSystemTime(morning);
  act(() => wake('active'));
  expect(result.current).toEqual({ madeAt: morning, left: 40_000 });
  jest.useRealTimers();
});

test('replaces a code that was made with a wrong clock as soon as the server time is known', () => {
  jest.useFakeTimers({ now: start });
  const { result } = renderHook(() => useRenewedTime(40_000, true));
  const clubTime = start - 35_000;
  readServerClock(new Date(clubTime).toUTCString(), start);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toEqual({ madeAt: clubTime + 1000, left: 40_000 });
  readServerClock(new Date().toUTCString(), Date.now());
  jest.useRealTimers();
});
