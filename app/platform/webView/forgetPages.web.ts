/** Does nothing: in browsers, the user's sign-in to other pages isn't the app's business. */
export const forgetPages = async () => undefined;
