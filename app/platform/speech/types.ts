/** Reads texts out, one at a time. */
export type Speech = {
  /** Says whether the device can speak the language. One without any voices offers the user to get them. */
  prepare: (language: string) => Promise<boolean>;
  /** Is done when the text was spoken, or when it was stopped. Fails when it can't be spoken. */
  speak: (text: string) => Promise<void>;
  stop: () => Promise<void>;
};
