/** A browser takes its pages along. */
export const followTimeZone = () => () => false;
