/*
 * Checks `openSound` for phones with a mocked player: each test opens its own sound, calls its
 * methods and emits the status reports that a phone would send. The reports reach the listener
 * that `openSound` added to the player, and the expectations look at the callbacks and at the
 * player. `claim` and `giveBack` stand in for the phone's audio session and are shared by the
 * tests, so their call counts cover all sounds that a test opens.
 */
import { createAudioPlayer } from 'expo-audio';
import { audioSession } from '@/platform/audioSession/audioSession';
import { openSound } from './sound';

/**
 * Promise callbacks run before `setImmediate`, so `begin` has got past its `await` when this
 * resolves.
 */
const settle = () => new Promise(setImmediate);
const giveBack = jest.fn();
const claim = jest.spyOn(audioSession, 'claim').mockReturnValue(giveBack);
// Clears the recorded calls but keeps the implementations, so `claim` still returns `giveBack` in
// the next test.
beforeEach(() => jest.clearAllMocks());

/** A clip of two seconds, and a function that simulates the phone's reports on it. */
const open = () => {
  const sound = openSound('file:///clip.mp3');
  // `openSound` creates its player synchronously, so the latest result belongs to the sound opened
  // just above.
  const player = jest.mocked(createAudioPlayer).mock.results.at(-1)?.value;
  return {
    player,
    sound,
    report: (status: object) =>
      player.emit('playbackStatusUpdate', { duration: 2, currentTime: 0, isLoaded: true, ...status }),
  };
};

test('reports the end of a sound once, and can play it again', async () => {
  const { player, sound, report } = open();
  const onEnd = jest.fn();
  const onProgress = jest.fn();
  sound.onProgress(onProgress);
  sound.play(onEnd);
  sound.pause();
  // Playing again without a listener keeps the `onEnd` of the first call, because a pause doesn't
  // use it up.
  sound.play();
  report({ currentTime: 1.5 });
  report({ currentTime: 1.99, didJustFinish: true });
  sound.stop();
  // `stop` after the end reports false to nobody, because `end` has already removed the listener.
  expect(onEnd.mock.calls).toEqual([[true]]);
  // The last report says 1.99 seconds, but a finished sound reports its full length, so 2000
  // instead of 1990.
  expect(onProgress.mock.calls.map(([{ position }]) => position)).toEqual([1500, 2000]);
  expect(player.seekTo).toHaveBeenCalledWith(0);
  await expect(sound.load()).resolves.toBeUndefined();
});

test("reports a sound that was stopped or can't be played as incomplete", async () => {
  const stopped = open();
  const onEnd = jest.fn();
  const onStop = jest.fn();
  stopped.sound.play(onEnd);
  stopped.sound.stop(onStop);
  await settle();
  // `stop` reports the end at once, but calls `onStop` only after the player has gone back to the
  // beginning. That is why the test settles first.
  expect([onEnd.mock.calls, onStop.mock.calls.length]).toEqual([[[false]], 1]);

  const broken = open();
  broken.sound.play(onEnd);
  broken.report({ isLoaded: false, error: 'no such file' });
  expect(onEnd).toHaveBeenCalledTimes(2);
  expect(onEnd).toHaveBeenLastCalledWith(false);
  await expect(broken.sound.load()).rejects.toThrow('no such file');

  const refused = open();
  refused.player.play.mockImplementation(() => {
    throw new Error('Somebody is on the phone');
  });
  refused.sound.play(onEnd);
  await settle();
  // Each of the three sounds has ended once and given the audio back once, including the one whose
  // player threw an error.
  expect([onEnd.mock.calls.length, giveBack.mock.calls.length]).toEqual([3, 3]);
});

test("waits for the phone's audio before it plays, and releases it on pause", async () => {
  const { player, sound, report } = open();
  let give = () => {};
  // Keeps the audio session unsettled until `give` is called, so `begin` hangs between its claim
  // and the start of the player.
  jest.spyOn(audioSession, 'settled').mockReturnValueOnce(new Promise((resolve) => (give = resolve)));
  sound.play();
  await settle();
  // The audio is claimed at once, with the default `'duck'`, while the player is still silent.
  expect([claim.mock.calls, player.playing]).toEqual([[['duck']], false]);
  give();
  await settle();
  expect(player.playing).toBe(true);
  sound.pause();
  expect([sound.isPlaying, giveBack.mock.calls.length]).toEqual([false, 1]);
  // The phone resumes the clip when the user comes back to the app.
  player.play();
  // `giveBack` is no longer set after the pause, so a report of playing makes the sound pause its
  // player again.
  report({ playing: true });
  expect(player.playing).toBe(false);
});

test('a pause by the phone releases the audio, and the sound can be continued', async () => {
  const { sound, report } = open();
  const [onPause, onEnd] = [jest.fn(), jest.fn()];
  sound.onPause(onPause);
  const paused = { timeControlStatus: 'paused' };
  sound.play(onEnd);
  // The clip hasn't started yet.
  report(paused);
  report({ playing: true });
  // The first report of a pause came before one of playing, so `isHeard` was still false and the
  // pause was ignored.
  expect([onPause.mock.calls.length, sound.isPlaying]).toEqual([0, true]);
  // At 1000 of 2000 milliseconds, this is before the limit of 1900, so it counts as a pause by the
  // phone.
  report({ ...paused, currentTime: 1 });
  expect([onPause.mock.calls.length, sound.isPlaying, giveBack.mock.calls.length]).toEqual([1, false, 1]);

  sound.play();
  report({ playing: true });
  // At the end of a clip, an iPhone may first report a pause and then the end.
  report({ ...paused, currentTime: 2 });
  report({ ...paused, didJustFinish: true });
  // The pause at 2000 milliseconds is past the limit of 1900, so `onPause` isn't called again and
  // the sound ends as complete.
  expect([onPause.mock.calls.length, onEnd.mock.calls]).toEqual([1, [[true]]]);

  const clip = open();
  clip.sound.play(onEnd);
  clip.report({ playing: true });
  clip.report(paused);
  // This clip has no `onPause` listener, so the default one ends it as incomplete.
  expect(onEnd).toHaveBeenLastCalledWith(false);
});

test('a released sound frees its player, and gets a new one when it is played again', async () => {
  const { player, sound } = open();
  sound.play();
  await settle();
  sound.release();
  expect(() => player.playing).toThrow('released');
  expect(giveBack).toHaveBeenCalledTimes(1);
  // Late calls don't fail.
  sound.seek(0);
  sound.stop();
  sound.release();
  sound.setVolume(0.5);
  await settle();
  // None of the late calls has opened a new player. Only `play` and `load` do that.
  expect(createAudioPlayer).toHaveBeenCalledTimes(1);
  sound.play();
  await settle();
  // The volume was set while there was no player. The sound remembers it and gives it to the next
  // one.
  expect(jest.mocked(createAudioPlayer).mock.results[1].value).toMatchObject({ playing: true, volume: 0.5 });
});
