/** On phones a style costs nothing until it is drawn. */
export const writeWhenDrawn = () => undefined;
