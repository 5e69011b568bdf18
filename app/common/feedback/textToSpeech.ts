import { speech } from '@/platform/speech/speech';

enum TtsStatus {
  initialized,
  initial,
  error,
}

let status = TtsStatus.initial;
/** What ends the wait of those whose texts are being read. */
const waiting = new Set<() => void>();

const release = () => {
  for (const resolve of waiting) resolve();
  waiting.clear();
};

/** Reads texts out for those who train, in English. */
export const TextToSpeech = {
  async initTts() {
    // Asked each time, since Android's reader ends with the activity. It would keep whoever waits for its end waiting.
    if (await speech.prepare('en-US').catch(() => false)) status = TtsStatus.initialized;
    else if (status === TtsStatus.initialized) status = TtsStatus.error;
  },

  /** Is done when the text was read, or when something else is to be heard in its place. */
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
