export type Brightness = {
  /**
   * Makes the screen as bright as it gets until the function that it gives is called. With several at once, the level from
   * before comes back with the last. Where the phone refuses, everything stays as it is.
   */
  raise: () => () => void;
};
