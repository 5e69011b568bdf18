/** For a button beside a field. In browsers a press on one takes the focus from the field, and so its keyboard. */
export const leavesFocus: object = { onMouseDown: (event: Event) => event.preventDefault() };
