/*
 * Plays the part of the watch by capturing the bridge's listener, then sends presses through
 * `hearPresses` to `followPresses`. The order of the steps matters, because the first call of
 * `followPresses` uses up the module's `isFirst` flag.
 */
import { followPresses, hearPresses } from '@/common/watch/presses';
import type { WatchEvent } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

test("a press on the watch waits until the phone has restored the workout, but isn't used for a later one", () => {
  let say = (_event: WatchEvent) => {};
  jest.spyOn(WatchBridge, 'addListener').mockImplementation((_name, listener) => {
    say = listener;
    return { remove: () => undefined };
  });
  jest.useFakeTimers();
  const press = jest.fn();
  hearPresses();

  say({ type: 'companionStat', message: { bpm: 90 } });
  say({ type: 'companionFinish' });
  jest.advanceTimersByTime(5000);
  const stop = followPresses(press);
  say({ type: 'companionPause' });
  expect(press.mock.calls).toEqual([['companionFinish'], ['companionPause']]);

  // The press was for the workout that has just ended, not for the next one.
  stop();
  say({ type: 'companionFinish' });
  // The second follower accepts only `at >= since`, with `since` being the present. Without this
  // step both times would be equal, and the old press would count.
  jest.advanceTimersByTime(5000);
  followPresses(press);
  expect(press).toHaveBeenCalledTimes(2);
  say({ type: 'companionResume' });
  expect(press).toHaveBeenCalledTimes(3);
});
