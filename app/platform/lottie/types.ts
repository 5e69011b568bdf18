export type LottieProps = {
  /** The content of the animation's file. */
  source: object;
  /** The width and the height of the animation. */
  size: number;
  /** Plays only these frames; a new object plays them again. Without it, the whole animation plays. */
  frames?: { start: number; end: number };
  /** Repeats the animation. True by default. */
  isLooping?: boolean;
};
