/** True if all web pages can be shown inside the app. Phones can do that. */
export const showsAll = true;
