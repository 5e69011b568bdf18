import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { audioSession } from './audioSession';

jest.mock('expo-audio', () => ({ setAudioModeAsync: jest.fn(), setIsAudioActiveAsync: jest.fn(async () => {}) }));

const isActive = () => jest.mocked(setIsAudioActiveAsync).mock.lastCall?.[0];
const mode = () => jest.mocked(setAudioModeAsync).mock.lastCall?.[0];
const settle = () => jest.advanceTimersByTimeAsync(1000);

test('the music of other apps goes on when the last one that plays has stopped', async () => {
  jest.useFakeTimers();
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
  const releaseRecording = audioSession.claim('stop', true);
  await settle();
  const releaseClip = audioSession.claim('mix');
  await settle();
  expect([mode()?.allowsRecording, isActive()]).toEqual([true, true]);
  releaseRecording();
  releaseClip();
  await settle();
  expect(isActive()).toBe(false);
});
