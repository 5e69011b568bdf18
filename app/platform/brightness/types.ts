export type Brightness = {
  /**
   * Sets the screen to full brightness until the returned function is called. After several calls, the last release restores
   * the previous level. If the phone refuses, nothing changes.
   */
  raise: () => () => void;
};
