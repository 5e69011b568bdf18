/*
 * Checks that the sound for browsers tells a late `pause` event of its own `stop` from a pause by
 * the browser. A small `Audio` class replaces the browser's one and delivers its events with
 * `setImmediate`.
 */
import { openSound } from './sound.web';

const settle = () => new Promise(setImmediate);

/** Like a browser, this reports a pause a moment later. */
class Audio {
  paused = true;
  ended = false;
  duration = 2;
  currentTime = 0;
  onpause = () => {};
  addEventListener = (event: string, listener: () => void) => event === 'loadeddata' && setImmediate(listener);
  play = async () => {
    this.paused = false;
  };
  pause = () => {
    // Only a playing sound reports a pause. The event arrives after `play` has run again.
    if (!this.paused) setImmediate(() => this.onpause());
    this.paused = true;
  };
}
Object.assign(globalThis, { Audio });

test("playing a clip directly after `stop` isn't reported as a pause by the browser", async () => {
  const clip = openSound('https://app.example/three.mp3');
  const onPause = jest.fn();
  clip.onPause(onPause);
  clip.play();
  await settle();
  clip.stop();
  clip.play();
  await settle();
  expect([onPause.mock.calls.length, clip.isPlaying]).toEqual([0, true]);
});
