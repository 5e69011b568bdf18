/** Does nothing on phones, where a drag never ends with a press. */
export const ignoreClick = () => {};
