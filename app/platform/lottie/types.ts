export type LottieProps = {
  /** The animation, as the content of its file. */
  source: object;
  /** Of the square that it is drawn in. */
  size: number;
};
