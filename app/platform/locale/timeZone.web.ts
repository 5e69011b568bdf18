/** Does nothing: a browser also changes the time zone of its open pages. */
export const followTimeZone = () => () => false;
