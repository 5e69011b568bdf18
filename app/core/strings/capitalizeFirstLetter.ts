/** Turns "in progress" into "In progress". */
export const capitalizeFirstLetter = (text = '') => text.charAt(0).toUpperCase() + text.slice(1);
