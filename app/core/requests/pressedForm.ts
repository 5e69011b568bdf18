/** The form whose "Save" is being pressed. All that follows from that at once is done for it. */
let pressed: string | undefined;

export const getPressedForm = () => pressed;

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
