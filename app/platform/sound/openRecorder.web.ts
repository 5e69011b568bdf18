import { AudioModule, type AudioRecorder } from 'expo-audio';

// The browser's recorder has another name, which is missing in the library's types.
const { AudioRecorderWeb } = AudioModule as unknown as { AudioRecorderWeb: new (format: object) => AudioRecorder };

/** Creates a recorder that is ready to start. */
export const openRecorder = async () => {
  const recorder = new AudioRecorderWeb({ isMeteringEnabled: true, mimeType: 'audio/mp4', bitRate: 32_000 });
  await recorder.prepareToRecordAsync();
  return recorder;
};
