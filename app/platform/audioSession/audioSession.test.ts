import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { audioSession } from './audioSession';

jest.mock('expo-audio', () => ({ setAudioModeAsync: jest.fn(), setIsAudioActiveAsync: jest.fn(async () => {}) }));

const isActive = () => jest.mocked(setIsAudioActiveAsync).mock.lastCall?.[0];
const settle = () => jest.advanceTimersByTimeAsync(1000);

test('the music of other apps goes on when the last one that plays has stopped', async () => {
  jest.useFakeTimers();
  const releaseFirst = audioSession.claim(true);
  await settle();
  expect(setAudioModeAsync).toHaveBeenLastCalledWith({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
  const releaseSecond = audioSession.claim(false);
  releaseFirst();
  await settle();
  expect(isActive()).toBe(true);

  releaseSecond();
  const releaseThird = audioSession.claim(true);
  await settle();
  expect(isActive()).toBe(true);
  releaseThird();
  await settle();
  expect(isActive()).toBe(false);
});
