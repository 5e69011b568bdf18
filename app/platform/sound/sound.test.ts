import { createAudioPlayer } from 'expo-audio';
import { openSound } from './sound';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));

/** A clip of two seconds, and the phone's report of it. */
const open = () => {
  let report: (status: object) => void = () => undefined;
  const player = {
    addListener: (_event: string, listener: typeof report) => {
      report = listener;
    },
    play: jest.fn(),
    pause: jest.fn(),
    seekTo: jest.fn(async () => undefined),
  };
  jest.mocked(createAudioPlayer).mockReturnValue(player as any);
  const sound = openSound('file:///clip.mp3');
  return {
    player,
    sound,
    report: (status: object) => report({ duration: 2, currentTime: 0, isLoaded: true, ...status }),
  };
};

test('the end of a sound is told once, and it can be played again', async () => {
  const { player, sound, report } = open();
  const onEnd = jest.fn();
  const onProgress = jest.fn();
  sound.onProgress(onProgress);
  sound.play(onEnd);
  sound.pause();
  sound.play();
  report({ currentTime: 1.5 });
  report({ currentTime: 1.99, didJustFinish: true });
  sound.stop();
  expect(onEnd.mock.calls).toEqual([[true]]);
  expect(onProgress.mock.calls.map(([{ position }]) => position)).toEqual([1500, 2000]);
  expect(player.seekTo).toHaveBeenCalledWith(0);
  await expect(sound.load()).resolves.toBeUndefined();
});

test('a sound that is stopped, or that can’t be played, has not come to its end', async () => {
  const stopped = open();
  const onEnd = jest.fn();
  const onStop = jest.fn();
  stopped.sound.play(onEnd);
  stopped.sound.stop(onStop);
  await new Promise(setImmediate);
  expect([onEnd.mock.calls, onStop.mock.calls.length]).toEqual([[[false]], 1]);

  const broken = open();
  broken.sound.play(onEnd);
  broken.report({ isLoaded: false, error: 'no such file' });
  expect(onEnd).toHaveBeenCalledTimes(2);
  expect(onEnd).toHaveBeenLastCalledWith(false);
  await expect(broken.sound.load()).rejects.toThrow('no such file');
});
