/*
 * Drives the operator with fake timers and two streams, one for app events and one for requests,
 * and counts the requests that get through.
 */
import { Subject } from 'rxjs';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { onceReopened } from '@/core/socket/onceReopened';
import { createAction } from '@/core/store/action';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';

const ask = createAction('ASK');

test("after a return to the app a request is sent once: when the socket opens, or after a moment if it doesn't", () => {
  jest.useFakeTimers();
  const actions = new Subject<any>();
  const asks = new Subject<unknown>();
  let sent = 0;
  asks.pipe(onceReopened(actions as any)).subscribe(() => {
    sent += 1;
  });
  const after = (time: number, ...steps: { type: string }[]) => {
    for (const step of steps) (ask.match(step) ? asks : actions).next(step);
    jest.advanceTimersByTime(time);
    return sent;
  };
  // These are a start of the app and a reload by the user, not a return to the app.
  expect(after(0, fullRefreshApp(), ask())).toBe(1);
  // Only 200 of the 1000 ms have passed, so the request is still held back.
  expect(after(200, resumeApp('active'), ask())).toBe(1);
  // The new request replaces the one that waits, so the total rises by one and not by two.
  expect(after(0, webSocketReopened(), ask())).toBe(2);
  expect(after(5000)).toBe(2);
  expect(after(5000, resumeApp('active'), ask())).toBe(3);
  // The waiting period ended long ago, so this request passes at once.
  expect(after(0, ask())).toBe(4);
});
