export type LottieProps = {
  /** The animation, as the content of its file. */
  source: object;
  /** Of the square that it is drawn in. */
  size: number;
  /** Plays only these, once more with each new record. Without them the whole animation plays. */
  frames?: { start: number; end: number };
  /** Plays over and over, as it does unless told otherwise. */
  isLooping?: boolean;
};
