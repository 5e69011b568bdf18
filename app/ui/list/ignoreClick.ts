/** Only browsers need this: on phones, a drag never ends with a press. */
export const ignoreClick = () => {};
