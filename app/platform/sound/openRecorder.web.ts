import { AudioModule, type AudioRecorder } from 'expo-audio';

// The browser's recorder has a name of its own, which the types don't tell.
const { AudioRecorderWeb } = AudioModule as unknown as { AudioRecorderWeb: new (format: object) => AudioRecorder };

/** A recorder that is ready to start. */
export const openRecorder = async () => {
  const recorder = new AudioRecorderWeb({ isMeteringEnabled: true, mimeType: 'audio/mp4', bitRate: 32_000 });
  await recorder.prepareToRecordAsync();
  return recorder;
};
