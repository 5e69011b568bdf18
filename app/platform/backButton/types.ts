/** The back button of Android, and of the browser. */
export type BackButton = {
  /**
   * Asks `handler` at each press, before a screen is left, until the returned function is called. True says that it has
   * dealt with the press. The one that came last is asked first.
   */
  onPress: (handler: () => boolean) => () => void;
  /** Asks the handlers as a press does. For presses that the system tells elsewhere. */
  press: () => void;
  /**
   * Makes the browser's button lead through the screens; a phone's goes to the navigation container by itself. `depth`
   * says how many lie below the one in front, `goBack` closes that many. Returns what is to be called whenever the screens
   * have changed.
   */
  follow: (depth: () => number, goBack: (count: number) => void) => () => void;
};
