/** What a crash needs to know of what was being drawn. */
export const drawing = {
  /** Have the screens failed to be drawn? Then they may do so again wherever the next start leads. */
  hasFailed: false,
  /** The key of the one that has failed. What lies over all screens stands in none. */
  screen: undefined as string | undefined,
};

/** Each form that was drawn, with its screen's key. */
const forms = new Map<string, string | undefined>();

/** For the drawing itself: a form that fails at once gets to no effect. */
export const noteForm = (form: string, screen?: string) => void forms.set(form, screen);

/** The forms of the screen that has failed. Those below it have done nothing. */
export const findFailedForms = () => [...forms.keys()].filter((form) => forms.get(form) === drawing.screen);
