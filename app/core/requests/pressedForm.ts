import { Subject } from 'rxjs';

/** The form whose "Save" is being pressed. All that follows from that at once is done for it. */
let pressed: string | undefined;

export const getPressedForm = () => pressed;

/** Tells when what a form sends has left the phone, and when it isn't on its way any more. What hasn't left ends with the app. */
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

/** What goes on later for the same form, such as after a question: `onPress: forPressedForm(() => dispatch(save(...)))`. */
export const forPressedForm = <Args extends unknown[], Answer>(run: (...args: Args) => Answer) => {
  const form = pressed;
  return (...args: Args) => pressForm(form, () => run(...args));
};
