import { Subject } from 'rxjs';

/** The form whose "Save" is being pressed. All actions that are dispatched synchronously belong to this form. */
let pressed: string | undefined;

export const getPressedForm = () => pressed;

/**
 * Emits when a form's entries have been sent to the server, and again when the request has ended. If the app is killed
 * before the entries have been sent, the next start must restore them in the form.
 */
export const formSent = new Subject<{ form: string; isOnItsWay: boolean }>();

export const pressForm = <Answer>(form: string | undefined, run: () => Answer) => {
  const before = pressed;
  pressed = form;
  try {
    return run();
  } finally {
    pressed = before;
  }
};

/**
 * Wraps a function that runs after the press on "Save" but belongs to the same form, such as the answer to a question: `onPress:
 * forPressedForm(() => dispatch(save(...)))`.
 */
export const forPressedForm = <Args extends unknown[], Answer>(run: (...args: Args) => Answer) => {
  const form = pressed;
  return (...args: Args) => pressForm(form, () => run(...args));
};
