/** "MY GOALS" as "My Goals". Spaces stay as they are. */
export const capitalizeFirstLetterOfString = (text?: string | null) =>
  (text ?? '')
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');
