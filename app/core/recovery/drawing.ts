/** What was being rendered when the app crashed. */
export const drawing = {
  /** True if rendering has failed. It may fail again if the next start reopens the same screen. */
  hasFailed: false,
  /** The key of the failed screen. `undefined` for a component outside of all screens. */
  screen: undefined as string | undefined,
};

/** The forms that have been rendered, with the keys of their screens. */
const forms = new Map<string, string | undefined>();

/** Stores that a form is being rendered. Call it while rendering, not in an effect: effects don't run if the form fails. */
export const noteForm = (form: string, screen?: string) => void forms.set(form, screen);

/** The forms on the failed screen. Forms on other screens can't be the cause. */
export const findFailedForms = () => [...forms.keys()].filter((form) => forms.get(form) === drawing.screen);
