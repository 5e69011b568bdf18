/*
 * Runs the timer with a phone clock that is ahead of the server's, and checks that the status
 * follows the server.
 */
import { renderHook } from '@testing-library/react-native';
import { readServerClock } from '@/core/server/serverClock';
import { useTimer } from '@/feature/community/videoCall/components/controls/timer';
import { TIMER_STATE } from '@/feature/community/videoCall/types';

const MINUTE = 60_000;

test("a call doesn't end before its time is up, also if the phone's clock is fast", () => {
  jest.useFakeTimers({ now: new Date('2026-05-20T10:00:00Z') });
  // With the phone 7 minutes ahead, a call with 1 minute left would seem 6 minutes overdue and
  // end.
  const serverNow = Date.now() - 7 * MINUTE;
  readServerClock(new Date(serverNow).toUTCString(), Date.now());
  const show = (minutesLeft: number) => {
    const times = { startDateTime: serverNow - 30 * MINUTE, endDateTime: serverNow + minutesLeft * MINUTE };
    return renderHook(() => useTimer(times)).result.current;
  };
  expect(show(1)).toMatchObject({
    timeStatus: TIMER_STATE.DURING,
    timeLeftObject: { timeLeftBeforeEndTime: expect.stringMatching(/01:00$/) },
  });
  // 6 minutes after the end, the 5 extra minutes are over too.
  expect(show(-6).timeStatus).toBe(TIMER_STATE.END);
  readServerClock(new Date().toUTCString(), Date.now());
  jest.useRealTimers();
});
