import { AudioModule, AudioQuality, IOSOutputFormat } from 'expo-audio';
import { system } from '@/platform/system/system';

const format = {
  extension: '.mp4',
  sampleRate: 44_100,
  numberOfChannels: 1,
  bitRate: 32_000,
  isMeteringEnabled: true,
  ...(system.isIOS
    ? { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.HIGH }
    : { outputFormat: 'mpeg4', audioEncoder: 'aac' }),
};

/** Creates a recorder that is ready to start. */
export const openRecorder = async () => {
  const recorder = new AudioModule.AudioRecorder(format);
  await recorder.prepareToRecordAsync();
  return recorder;
};
