/** Does nothing: on phones, a style costs nothing until it is used. */
export const writeWhenDrawn = () => undefined;
