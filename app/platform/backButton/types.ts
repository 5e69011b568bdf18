/** The back button of Android and of browsers. */
export type BackButton = {
  /**
   * Calls `handler` at each press, before a screen closes, until the returned function is called. `handler` returns true if it
   * has handled the press. The latest handler is called first.
   */
  onPress: (handler: () => boolean) => () => void;
  /**
   * Calls the handlers as if the button had been pressed. An open modal must call this, because Android then reports
   * the press only to the modal.
   */
  press: () => void;
  /**
   * Connects the browser's back button with the screens; on phones the navigation container does that. `depth` returns how many
   * screens are behind the one in front, and `goBack` closes the given number of screens. Returns a function to call whenever the
   * screens have changed.
   */
  follow: (depth: () => number, goBack: (count: number) => void) => () => void;
};
