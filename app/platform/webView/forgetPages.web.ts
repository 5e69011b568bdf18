/** Whom a page knows is between it and the browser. */
export const forgetPages = async () => undefined;
