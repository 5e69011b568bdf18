/** A phone shows every page inside the app. */
export const showsAll = true;
