/** Does nothing: phones lay out all views before they report any position. */
export const measureTogether = () => undefined;
