export type Brightness = {
  /**
   * Sets the screen to full brightness until the returned function is called. If several callers use this at the same
   * time, the old brightness returns when all of them have finished. If the phone refuses, nothing changes.
   */
  raise: () => () => void;
};
