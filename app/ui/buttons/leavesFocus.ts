/**
 * Props for a button beside a text field. In browsers a press on a button takes the focus from the field and closes the
 * keyboard. These props prevent that.
 */
export const leavesFocus: object = { onMouseDown: (event: Event) => event.preventDefault() };
