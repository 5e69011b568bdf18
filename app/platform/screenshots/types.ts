export type Screenshots = {
  /**
   * Keeps what is on the screen out of screenshots and recordings until the function that it gives is called. Phones that
   * notice an attempt report it.
   */
  block: (onTaken: () => void) => () => void;
};
