/** Returns "MY GOALS" as "My Goals", with the same spaces. */
export const capitalizeFirstLetterOfString = (text?: string | null) =>
  (text ?? '')
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');
