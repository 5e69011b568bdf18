/** What a crash needs to know of what was being drawn. */
export const drawing = {
  /** Have the screens failed to be drawn? Then they may do so again wherever the next start leads. */
  hasFailed: false,
  /** The forms of the screen that was drawn last, and that screen's key. */
  forms: new Set<string>(),
  screen: undefined as string | undefined,
};

/** For the drawing itself: a form that fails at once gets to no effect. */
export const noteForm = (form: string, screen?: string) => {
  if (drawing.screen !== screen) drawing.forms.clear();
  drawing.screen = screen;
  drawing.forms.add(form);
};
