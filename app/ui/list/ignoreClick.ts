/** On phones a drag never ends with a press. */
export const ignoreClick = () => {};
