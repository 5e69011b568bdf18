/** Phones lay all views out before they tell anybody. */
export const measureTogether = () => undefined;
