/*
 * Tests the default and the Android audio session against mocks of `expo-audio`. Each test claims
 * and releases the audio, lets the queued changes run with `settle`, and then reads the last
 * values that were set. The sessions outlive a single test, so a claim left open would affect the
 * tests after it.
 */
import { createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { audioSession } from './audioSession';
import { audioSession as onAndroid } from './audioSession.android';

const isActive = () => jest.mocked(setIsAudioActiveAsync).mock.lastCall?.[0];
const mode = () => jest.mocked(setAudioModeAsync).mock.lastCall?.[0];
/**
 * Longer than the 250 ms that the default session waits after the last release.
 */
const settle = () => jest.advanceTimersByTimeAsync(1000);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test('the music of other apps goes on after the last sound has stopped', async () => {
  const releaseVideo = audioSession.claim('stop');
  await settle();
  expect(mode()).toEqual({ playsInSilentMode: true, interruptionMode: 'doNotMix', allowsRecording: false });
  const releaseCues = audioSession.claim('duck');
  await settle();
  expect(mode()).toMatchObject({ interruptionMode: 'duckOthers' });
  releaseCues();
  releaseCues();
  await settle();
  expect([mode()?.interruptionMode, isActive()]).toEqual(['doNotMix', true]);

  releaseVideo();
  // Claimed before the queued change runs, so the session finds a claim and doesn't end in
  // between.
  const releaseRecording = audioSession.claim('stop', 'recording');
  await settle();
  const releaseClip = audioSession.claim('mix');
  await settle();
  // The clip's claim is the latest, but recording stays allowed as long as its own claim exists.
  expect([mode()?.allowsRecording, isActive()]).toEqual([true, true]);
  releaseRecording();
  releaseClip();
  await settle();
  expect(isActive()).toBe(false);
});

test('`restore` sets the audio mode again only while a claim is active', async () => {
  audioSession.restore();
  await settle();
  expect(mode()).toBeUndefined();
  const release = audioSession.claim('duck');
  audioSession.restore();
  await settle();
  expect(setAudioModeAsync).toHaveBeenCalledTimes(2);
  release();
  await settle();
});

test("on Android, music stays quiet between two spoken cues, and videos and calls don't change the audio mode", async () => {
  /** All silent players so far. */
  const silences = () => jest.mocked(createAudioPlayer).mock.results.map(({ value }) => value);
  const releaseCue = onAndroid.claim('duck');
  await settle();
  const [first] = silences();
  expect([mode()?.interruptionMode, first.playing, first.loop]).toEqual(['duckOthers', true, true]);
  const releaseWord = onAndroid.claim('duck');
  // 'duck' is still in force through the first cue, so the same silent player goes on.
  releaseWord();
  await settle();
  expect([silences().length, first.playing]).toEqual([1, true]);

  const releaseRecording = onAndroid.claim('stop', 'recording');
  await settle();
  expect(() => first.playing).toThrow('released');
  expect([mode()?.interruptionMode, silences()[1].playing]).toEqual(['doNotMix', true]);
  releaseRecording();
  releaseCue();
  await settle();
  expect(() => silences()[1].playing).toThrow('released');
  // With no claims left, the session is set to false and then to true, so the last value is true.
  expect(isActive()).toBe(true);

  jest.clearAllMocks();
  // The call overrides the 'duck' claim, and the releases run together, so no change sees that
  // claim alone.
  const releases = [onAndroid.claim('stop', 'video'), onAndroid.claim('stop', 'call'), onAndroid.claim('duck')];
  await settle();
  for (const release of releases) release();
  await settle();
  expect([silences(), mode()]).toEqual([[], undefined]);
});
