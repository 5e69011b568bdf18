/** Reads texts aloud, one at a time. */
export type Speech = {
  /** Resolves to true if the device can speak the language. A device without voices offers to install some. */
  prepare: (language: string) => Promise<boolean>;
  /** Resolves when the text has been spoken or `stop` was called. Rejects if the device can't speak it. */
  speak: (text: string) => Promise<void>;
  stop: () => Promise<void>;
};
