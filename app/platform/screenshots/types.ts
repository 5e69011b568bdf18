export type Screenshots = {
  /**
   * Hides the screen from screenshots and recordings until the returned function is called. Calls `onTaken` after an attempt,
   * on phones that notice it.
   */
  block: (onTaken: () => void) => () => void;
};
