/*
 * Tests the sound player, the text reader and the vibrations with the platform modules faked or
 * spied on. The player and the reader are shared objects that keep their state between calls, so
 * the steps within a test build on each other and their order matters.
 */
import { haptic } from '@/common/feedback/haptic';
import { SoundModule } from '@/common/feedback/soundModule';
import { TextToSpeech } from '@/common/feedback/textToSpeech';
import { vibrate } from '@/platform/haptics/haptics';
import type { Sound } from '@/platform/sound/types';
import { speech } from '@/platform/speech/speech';
import { storage } from '@/platform/storage/storage';
import { WatchBridge } from '@/platform/watch/watch';

// Jest moves this above the imports, so the haptics code gets the fake as well.
jest.mock('@/platform/haptics/haptics', () => ({ vibrate: jest.fn() }));
// Puts the spied methods back, so that one test's fakes don't reach the next.
afterEach(() => jest.restoreAllMocks());

/**
 * Makes a fake sound whose end the test decides. The returned object shares the mock functions,
 * but its `isPlaying` is a copy from the start; the live one is on `sound`.
 */
const open = () => {
  let end: ((isComplete: boolean) => void) | undefined;
  const sound = {
    isPlaying: false,
    setVolume: jest.fn(),
    play: jest.fn((onEnd) => {
      sound.isPlaying = true;
      // Resuming calls `play` without a callback, and the first callback must then still report
      // the end.
      end = onEnd ?? end;
    }),
    pause: jest.fn(() => {
      sound.isPlaying = false;
    }),
    stop: jest.fn((onStop?: () => void) => {
      sound.isPlaying = false;
      // Reports the interrupted end before the stop itself, so the player has dropped this sound
      // when the next one starts.
      end?.(false);
      onStop?.();
    }),
  };
  return { ...sound, sound: sound as unknown as Sound, end: () => end?.(true) };
};

test('sounds play one after the other at the selected volume, and only the last requested one of several', async () => {
  jest.useFakeTimers();
  const set = jest.spyOn(storage, 'set');
  const heard = jest.fn();
  const forget = SoundModule.onChange(heard);
  const [first, second, third] = [open(), open(), open()];
  // The expectation is attached now, because the promise rejects later, when the second sound
  // stops this one.
  const stopped = expect(SoundModule.play(first.sound)).rejects.toBeUndefined();
  // Lets the player get past its `await`, so that the first sound is really playing.
  await jest.advanceTimersByTimeAsync(0);
  SoundModule.setVolume(0.5);
  SoundModule.setVolume(0);
  forget();
  SoundModule.setVolume(0.3);
  await jest.advanceTimersByTimeAsync(500);
  expect(first.setVolume).toHaveBeenLastCalledWith(0.3);
  expect(heard.mock.calls).toEqual([[0.5], [0]]);
  // Three changes within 500 ms are saved once, with the last volume. The listener was removed
  // before 0.3, so it heard only two.
  expect(set.mock.calls).toEqual([['workoutSoundVolume', '0.3']]);

  // Both are requested before the first sound's stop is processed. The second then finds that the
  // third has taken its place, and rejects without playing.
  const overtaken = expect(SoundModule.play(second.sound)).rejects.toBeUndefined();
  const last = SoundModule.play(third.sound);
  await Promise.all([stopped, overtaken]);
  await jest.advanceTimersByTimeAsync(0);
  expect([second.play.mock.calls.length, third.play.mock.calls.length]).toEqual([0, 1]);
  SoundModule.pause();
  SoundModule.resume();
  third.end();
  await last;
  SoundModule.resume();
  // One call from playing and one from resuming. The last `resume` adds none, because the player
  // forgets a sound that has ended.
  expect(third.play).toHaveBeenCalledTimes(2);
  await expect(SoundModule.play(null)).rejects.toBeUndefined();
  // The next test waits for setImmediate, which fake timers would hold back.
  jest.useRealTimers();
});

test('a text is read until the next one starts, and after a failure the engine must be initialized again', async () => {
  await expect(TextToSpeech.readText('Burpees')).rejects.toThrow('Unitianilized TTS current state is 1');
  jest.spyOn(speech, 'prepare').mockResolvedValue(true);
  // A promise that never settles keeps the text being read.
  const speak = jest.spyOn(speech, 'speak').mockReturnValue(new Promise(() => undefined));
  await TextToSpeech.initTts();
  const first = TextToSpeech.readText('Burpees');
  // Gives readText time to reach the speech engine.
  await new Promise(setImmediate);
  expect(TextToSpeech.isPlaying()).toBe(true);
  speak.mockRejectedValue(new Error('no voice'));
  await expect(TextToSpeech.readText('Plank')).rejects.toThrow('no voice');
  // The first text resolves although its speech never ended, because the next text took over.
  await first;
  await expect(TextToSpeech.readText('Plank')).rejects.toThrow('current state is 2');
  speak.mockResolvedValue();
  await TextToSpeech.initTts();
  await TextToSpeech.readText('Plank');
  expect(TextToSpeech.isPlaying()).toBe(false);

  // Android has destroyed the app's activity, and the speech engine with it.
  jest.mocked(speech.prepare).mockRejectedValue(new Error('no voices'));
  // Speech that never settles can't cause the rejection below, so it must come from the failed
  // preparation.
  speak.mockReturnValue(new Promise(() => undefined));
  // initTts doesn't reject here; the failure only shows in the next readText.
  await TextToSpeech.initTts();
  await expect(TextToSpeech.readText('Plank')).rejects.toThrow('current state is 2');
});

test("the phone doesn't vibrate while the watch does, unless the vibration is forced", async () => {
  const isCompanionMode = jest.spyOn(WatchBridge, 'isCompanionMode').mockResolvedValue(true);
  await haptic.shortTap();
  expect(vibrate).not.toHaveBeenCalled();
  // Needs no `await`: a forced vibration doesn't ask the watch, so it happens at once.
  haptic.shortTap(true);
  expect(vibrate).toHaveBeenLastCalledWith('short');
  isCompanionMode.mockResolvedValue(false);
  await haptic.longBuzzz();
  expect(vibrate).toHaveBeenLastCalledWith('long');
  // If the watch can't be asked, the phone stays still, so the count remains at the two earlier
  // vibrations.
  isCompanionMode.mockRejectedValue(new Error('gone'));
  await haptic.doubleTap();
  expect(vibrate).toHaveBeenCalledTimes(2);
});
