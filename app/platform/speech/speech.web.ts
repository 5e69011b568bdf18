import type { Speech } from './types';

let language = '';
const synthesis = () => globalThis.speechSynthesis as SpeechSynthesis | undefined;
const hasVoice = () =>
  synthesis()
    ?.getVoices()
    .some(({ lang }) => lang === language) ?? false;

/**
 * In milliseconds. The longest wait for the list of voices, because browsers start to look for voices only at the first
 * request.
 */
const VOICES_FOUND_WITHIN = 1000;

export const speech: Speech = {
  prepare: async (wanted) => {
    language = wanted;
    if (hasVoice()) return true;
    await new Promise((resolve) => setTimeout(resolve, VOICES_FOUND_WITHIN));
    return hasVoice();
  },
  speak: (text) =>
    new Promise((resolve, reject) => {
      const utterance = new SpeechSynthesisUtterance(text);
      utterance.lang = language;
      utterance.onend = () => resolve();
      utterance.onerror = ({ error }) =>
        error === 'canceled' || error === 'interrupted' ? resolve() : reject(new Error(error));
      synthesis()?.speak(utterance);
    }),
  stop: async () => synthesis()?.cancel(),
};
