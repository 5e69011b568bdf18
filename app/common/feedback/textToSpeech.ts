import { speech } from '@/platform/speech/speech';

enum TtsStatus {
  initialized,
  initial,
  error,
}

let status = TtsStatus.initial;
/** The `resolve` functions of the texts that are being read. */
const waiting = new Set<() => void>();

const release = () => {
  for (const resolve of waiting) resolve();
  waiting.clear();
};

/** Reads texts aloud in English during a workout. */
export const TextToSpeech = {
  async initTts() {
    // Prepare the phone's speech engine at each call, because Android destroys it together with the activity. Without
    // an engine, `readText` would never resolve.
    if (await speech.prepare('en-US').catch(() => false)) status = TtsStatus.initialized;
    else if (status === TtsStatus.initialized) status = TtsStatus.error;
  },

  /** Resolves when the text has been read, or when another text replaces it. */
  async readText(text: string) {
    if (status !== TtsStatus.initialized) throw new Error(`Unitianilized TTS current state is ${status}`);
    try {
      await speech.stop();
      release();
      await new Promise<void>((resolve, reject) => {
        waiting.add(resolve);
        speech
          .speak(text)
          .then(resolve, reject)
          .finally(() => waiting.delete(resolve));
      });
    } catch (failure) {
      status = TtsStatus.error;
      throw failure;
    }
  },

  async stop() {
    try {
      await speech.stop();
      release();
    } catch {
      status = TtsStatus.error;
    }
  },
  isPlaying: () => waiting.size > 0,
};
